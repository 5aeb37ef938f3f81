#include "platform/web/engine/context.h"

namespace {

constexpr std::uint32_t kMostMemory = 1024;  // megabytes; a plain page takes 170
constexpr std::uint64_t kMegabyte = 1 << 20;

// With what the engine itself does, which it never tries in a container of Docker. It would end the app where
// one of the two programs is missing.
bool CanBeShutIn() {
    if (g_file_test("/.dockerenv", G_FILE_TEST_EXISTS) != FALSE) return false;
    const std::unique_ptr<char, decltype(&g_free)> proxy(g_find_program_in_path("xdg-dbus-proxy"), g_free);
    if (!proxy) return false;
    const char* attempt[] = {"bwrap", "--unshare-pid", "--unshare-uts", "--ro-bind", "/",    "/",
                             "--dev", "/dev",          "--proc",        "/proc",     "true", nullptr};
    constexpr int kQuiet = G_SPAWN_SEARCH_PATH | G_SPAWN_STDOUT_TO_DEV_NULL | G_SPAWN_STDERR_TO_DEV_NULL;
    int status = 0;
    return g_spawn_sync(nullptr, const_cast<char**>(attempt), nullptr, static_cast<GSpawnFlags>(kQuiet),
                        nullptr, nullptr, nullptr, nullptr, &status, nullptr) &&
           status == 0;
}

// Where nothing can ever be written. One that is cancelled may have written its file by then.
void Refuse(WebKitWebContext*, WebKitDownload* download, gpointer) {
    webkit_download_set_destination(download, "file:///dev/null/refused");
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
    webkit_web_context_set_web_extensions_initialization_user_data(Get(), g_variant_new_uint64(bytes));
}

bool WebContext::IsShutIn() {
    static const bool isPossible = CanBeShutIn();
    return isPossible;
}

WebKitWebContext* WebContext::Get() {
    static WebKitWebContext* const context = [] {
        const Pressure pressure = Within(kMostMemory);
        const Pressure ofLoading = Within(kMostMemory);  // a program of its own, which a page can fill, too
        webkit_memory_pressure_settings_set_kill_threshold(ofLoading.get(), 1);
        webkit_website_data_manager_set_memory_pressure_settings(ofLoading.get());
        const std::unique_ptr<WebKitWebsiteDataManager, decltype(&g_object_unref)> data(
            webkit_website_data_manager_new_ephemeral(), g_object_unref);
        auto* made =
            WEBKIT_WEB_CONTEXT(g_object_new(WEBKIT_TYPE_WEB_CONTEXT, "website-data-manager", data.get(),
                                            "memory-pressure-settings", pressure.get(), nullptr));
        webkit_web_context_set_web_extensions_directory(made, PIROU_WITHIN_PAGES);
        webkit_web_context_set_web_extensions_initialization_user_data(
            made, g_variant_new_uint64(kMostMemory * kMegabyte));
        // Keeps no process of a page that has ended.
        webkit_web_context_set_cache_model(made, WEBKIT_CACHE_MODEL_DOCUMENT_VIEWER);
        if (IsShutIn()) {
            webkit_web_context_add_path_to_sandbox(made, PIROU_WITHIN_PAGES, TRUE);
            webkit_web_context_set_sandbox_enabled(made, TRUE);
        }
        g_signal_connect(made, "download-started", G_CALLBACK(Refuse), nullptr);
        return made;
    }();
    return context;
}
