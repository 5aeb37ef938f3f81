/*
 * Maps the shared functions to an engine that splits the work: the context is for the processes
 * that draw, while a network session loads pages, stores their data and handles proxy and
 * downloads. All users of the session get it from Session(), so GetDataManager, CloseConnections
 * and SetDownloadCallback ignore their context. CreateView joins the two by giving both to the
 * view.
 */
#include "platform/web/engine/webkit_api.h"

namespace {

// Returns the session that loads all pages and stores their data.
WebKitNetworkSession* Session() {
    // Created by the first call and never released, so later calls get the same session with its
    // data.
    static WebKitNetworkSession* const session = webkit_network_session_new_ephemeral();
    return session;
}

}  // namespace

WebKitWebContext* WebKitApi::CreateContext(const MemoryLimits& limits, bool isSandboxed) {
    // Otherwise the engine would end the app, because it can't create its sandbox.
    if (!isSandboxed) g_setenv("WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS", "1", TRUE);
    // Applies to loading processes that start later, so CreateContext has to run before anything
    // calls Session.
    webkit_network_session_set_memory_pressure_settings(limits.loading);
    return WEBKIT_WEB_CONTEXT(
        g_object_new(WEBKIT_TYPE_WEB_CONTEXT, "memory-pressure-settings", limits.drawing, nullptr));
}

WebKitWebsiteDataManager* WebKitApi::GetDataManager(WebKitWebContext* /*context*/) {
    return webkit_network_session_get_website_data_manager(Session());
}

void WebKitApi::CloseConnections(WebKitWebContext* /*context*/) {
    // With two different modes, at least one call is a change, whichever mode was in force before.
    for (const auto proxy : {WEBKIT_NETWORK_PROXY_MODE_NO_PROXY, WEBKIT_NETWORK_PROXY_MODE_DEFAULT})
        webkit_network_session_set_proxy_settings(Session(), proxy, nullptr);
}

void WebKitApi::SetDownloadCallback(WebKitWebContext* /*context*/,
                                    void (*callback)(gpointer, WebKitDownload* download, gpointer)) {
    // The session emits this signal, so the callback's first argument is the session, not the
    // context.
    g_signal_connect(Session(), "download-started", G_CALLBACK(callback), nullptr);
}

void WebKitApi::SetDownloadPath(WebKitDownload* download, const std::string& path) {
    webkit_download_set_destination(download, path.c_str());
}

void WebKitApi::SetExtensionFolder(WebKitWebContext* context, const char* folder) {
    webkit_web_context_set_web_process_extensions_directory(context, folder);
}

void WebKitApi::SetExtensionData(WebKitWebContext* context, GVariant* value) {
    webkit_web_context_set_web_process_extensions_initialization_user_data(context, value);
}

WebKitWebView* WebKitApi::CreateView(WebKitWebContext* context, WebKitWebViewBackend* backend,
                                     WebKitSettings* settings) {
    // Without "network-session" the view would use the engine's default session, and the proxy and
    // download callback set on Session() wouldn't apply to it.
    return WEBKIT_WEB_VIEW(g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "web-context", context,
                                        "network-session", Session(), "settings", settings, nullptr));
}

void WebKitApi::RunScript(WebKitWebView* view, const char* script, const char* world,
                          GAsyncReadyCallback then, gpointer data) {
    // The -1 says that the script ends at its null character. A null world means the page's own,
    // so one call covers both cases.
    webkit_web_view_evaluate_javascript(view, script, -1, world, nullptr, nullptr, then, data);
}

JSCValue* WebKitApi::TakeResult(WebKitWebView* view, GAsyncResult* result) {
    // The engine already hands over a reference here, so none is added.
    return webkit_web_view_evaluate_javascript_finish(view, result, nullptr);
}

void WebKitApi::AddMessageHandler(WebKitUserContentManager* content, const char* name, const char* world) {
    webkit_user_content_manager_register_script_message_handler(content, name, world);
}

JSCValue* WebKitApi::GetMessageValue(gpointer message) { return static_cast<JSCValue*>(message); }
