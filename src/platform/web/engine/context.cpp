#include "platform/web/engine/context.h"

namespace {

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

}  // namespace

bool WebContext::IsShutIn() {
    static const bool isPossible = CanBeShutIn();
    return isPossible;
}

WebKitWebContext* WebContext::Get() {
    static WebKitWebContext* const context = [] {
        const std::unique_ptr<WebKitWebsiteDataManager, decltype(&g_object_unref)> data(
            webkit_website_data_manager_new_ephemeral(), g_object_unref);
        WebKitWebContext* made = webkit_web_context_new_with_website_data_manager(data.get());
        // Keeps no process of a page that has ended.
        webkit_web_context_set_cache_model(made, WEBKIT_CACHE_MODEL_DOCUMENT_VIEWER);
        if (IsShutIn()) webkit_web_context_set_sandbox_enabled(made, TRUE);
        g_signal_connect(made, "download-started", G_CALLBACK(Refuse), nullptr);
        return made;
    }();
    return context;
}
