#include "platform/web/engine/context.h"

#include <unistd.h>

#include "platform/web/engine/webkit_api.h"

namespace {

constexpr std::uint32_t kMostMemory = 1024;  // megabytes; a plain page takes 170
constexpr std::uint64_t kMegabyte = 1 << 20;

// With what the engine itself does, which it never tries in a container of Docker. It would end the app where
// one of the two programs is missing.
bool CanBeShutIn() {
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

// Where nothing can ever be written. One that is cancelled may have written its file by then.
void Refuse(gpointer, WebKitDownload* download, gpointer) {
    WebKitApi::SetPlace(download, "/dev/null/refused");
}

struct FreePressure {
    void operator()(WebKitMemoryPressureSettings* settings) const {
        webkit_memory_pressure_settings_free(settings);
    }
};
using Pressure = std::unique_ptr<WebKitMemoryPressureSettings, FreePressure>;

// From a third of it on the engine gives back what it can spare.
Pressure Within(std::uint32_t megabytes) {
    Pressure settings(webkit_memory_pressure_settings_new());
    webkit_memory_pressure_settings_set_memory_limit(settings.get(), megabytes);
    webkit_memory_pressure_settings_set_poll_interval(settings.get(), 1);
    return settings;
}

}  // namespace

void WebContext::LimitPages(std::uint64_t bytes) {
    WebKitApi::SetExtensionData(Get(), g_variant_new_uint64(bytes));
}

bool WebContext::IsSandboxed() {
    static const bool isPossible = CanBeShutIn();
    return isPossible;
}

WebKitWebContext* WebContext::Get() {
    static WebKitWebContext* const context = [] {
        // With HTTP/2, a connection that dies while a page comes can't be ended, and all others wait for it.
        g_setenv("SOUP_FORCE_HTTP1", "1", TRUE);
        // After `su` it is somebody else's: the programs that draw pages would never meet there.
        const char* folder = g_getenv("XDG_RUNTIME_DIR");
        if (folder && access(folder, W_OK) != 0) g_unsetenv("XDG_RUNTIME_DIR");
        const Pressure pressure = Within(kMostMemory);
        const Pressure ofLoading = Within(kMostMemory);  // a program of its own, which a page can fill, too
        webkit_memory_pressure_settings_set_kill_threshold(ofLoading.get(), 1);
        WebKitWebContext* made =
            WebKitApi::MakeContext({.drawing = pressure.get(), .loading = ofLoading.get()}, IsSandboxed());
        WebKitApi::SetExtensionFolder(made, PIROU_WEB_EXTENSIONS);
        WebKitApi::SetExtensionData(made, g_variant_new_uint64(kMostMemory * kMegabyte));
        // Keeps no process of a page that has ended.
        webkit_web_context_set_cache_model(made, WEBKIT_CACHE_MODEL_DOCUMENT_VIEWER);
        if (IsSandboxed()) webkit_web_context_add_path_to_sandbox(made, PIROU_WEB_EXTENSIONS, TRUE);
        WebKitApi::HearOfDownloads(made, Refuse);
        return made;
    }();
    return context;
}
