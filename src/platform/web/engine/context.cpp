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

void Refuse(WebKitWebContext*, WebKitDownload* download, gpointer) { webkit_download_cancel(download); }

}  // namespace

bool WebContext::IsShutIn() {
    static const bool isPossible = CanBeShutIn();
    return isPossible;
}

std::shared_ptr<WebKitWebContext> WebContext::Get() {
    static std::weak_ptr<WebKitWebContext> current;
    if (auto context = current.lock()) return context;
    const std::unique_ptr<WebKitWebsiteDataManager, decltype(&g_object_unref)> data(
        webkit_website_data_manager_new_ephemeral(), g_object_unref);
    std::shared_ptr<WebKitWebContext> context(webkit_web_context_new_with_website_data_manager(data.get()),
                                              g_object_unref);
    // Keeps no process of a page that has ended.
    webkit_web_context_set_cache_model(context.get(), WEBKIT_CACHE_MODEL_DOCUMENT_VIEWER);
    if (IsShutIn()) webkit_web_context_set_sandbox_enabled(context.get(), TRUE);
    g_signal_connect(context.get(), "download-started", G_CALLBACK(Refuse), nullptr);
    current = context;
    return context;
}
