#include "platform/web/engine/context.h"

#include <unistd.h>

#include "platform/web/engine/webkit_api.h"

namespace {

constexpr std::uint32_t kMostMemory = 1024;  // megabytes; a simple page uses 170
constexpr std::uint64_t kMegabyte = 1 << 20;

// Tries the programs with which the engine makes its sandbox, because the engine ends the app if one of them
// is missing. In a Docker container the engine has no sandbox.
bool CanUseSandbox() {
    if (g_file_test("/.dockerenv", G_FILE_TEST_EXISTS) != FALSE) return false;
    const std::unique_ptr<char, decltype(&g_free)> proxy(g_find_program_in_path("xdg-dbus-proxy"), g_free);
    if (!proxy) return false;
    const char* attempt[] = {"bwrap",     "--unshare-pid", "--unshare-uts", "--ro-bind", "/",
                             "/",         "--dev",         "/dev",          "--proc",    "/proc",
                             "--ro-bind", "/sys/block",    "/sys/block",    "true",      nullptr};
    constexpr int kQuiet = G_SPAWN_SEARCH_PATH | G_SPAWN_STDOUT_TO_DEV_NULL | G_SPAWN_STDERR_TO_DEV_NULL;
    int status = 0;
    return g_spawn_sync(nullptr, const_cast<char**>(attempt), nullptr, static_cast<GSpawnFlags>(kQuiet),
                        nullptr, nullptr, nullptr, nullptr, &status, nullptr) &&
           status == 0;
}

// Gives the download a path at which nothing can be written. Cancelling it could be too late, after its file
// was written.
void Refuse(gpointer, WebKitDownload* download, gpointer) {
    WebKitApi::SetDownloadPath(download, "/dev/null/refused");
}

struct FreePressure {
    void operator()(WebKitMemoryPressureSettings* settings) const {
        webkit_memory_pressure_settings_free(settings);
    }
};
using Pressure = std::unique_ptr<WebKitMemoryPressureSettings, FreePressure>;

// The engine starts to free memory when a third of this limit is in use.
Pressure Within(std::uint32_t megabytes) {
    Pressure settings(webkit_memory_pressure_settings_new());
    webkit_memory_pressure_settings_set_memory_limit(settings.get(), megabytes);
    webkit_memory_pressure_settings_set_poll_interval(settings.get(), 1);
    return settings;
}

}  // namespace

void WebContext::LimitPageMemory(std::uint64_t bytes) {
    WebKitApi::SetExtensionData(Get(), g_variant_new_uint64(bytes));
}

bool WebContext::IsSandboxed() {
    static const bool isPossible = CanUseSandbox();
    return isPossible;
}

WebKitWebContext* WebContext::Get() {
    static WebKitWebContext* const context = [] {
        // With HTTP/2, a connection that breaks while a page loads can't be closed, and all other requests
        // wait for it.
        g_setenv("SOUP_FORCE_HTTP1", "1", TRUE);
        // After `su`, this folder belongs to another user, and the engine's processes couldn't connect
        // through it.
        const char* folder = g_getenv("XDG_RUNTIME_DIR");
        if (folder && access(folder, W_OK) != 0) g_unsetenv("XDG_RUNTIME_DIR");
        const Pressure pressure = Within(kMostMemory);
        const Pressure ofLoading = Within(kMostMemory);  // a page can fill the loading process, too
        webkit_memory_pressure_settings_set_kill_threshold(ofLoading.get(), 1);
        WebKitWebContext* made =
            WebKitApi::CreateContext({.drawing = pressure.get(), .loading = ofLoading.get()}, IsSandboxed());
        WebKitApi::SetExtensionFolder(made, PIROU_WEB_EXTENSIONS);
        WebKitApi::SetExtensionData(made, g_variant_new_uint64(kMostMemory * kMegabyte));
        // With this setting, the engine ends the process of a page when the page is closed.
        webkit_web_context_set_cache_model(made, WEBKIT_CACHE_MODEL_DOCUMENT_VIEWER);
        if (IsSandboxed()) webkit_web_context_add_path_to_sandbox(made, PIROU_WEB_EXTENSIONS, TRUE);
        WebKitApi::SetDownloadCallback(made, Refuse);
        return made;
    }();
    return context;
}
