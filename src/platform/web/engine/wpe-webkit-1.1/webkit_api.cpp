/*
 * Maps the shared functions to an engine whose context holds the data manager, and with it the
 * stored data and the proxy. GetDataManager and CloseConnections therefore work on the context
 * that CreateContext returns. Script results and messages both arrive wrapped in a
 * WebKitJavascriptResult, so TakeResult uses GetMessageValue to unwrap its own.
 */
#include "platform/web/engine/webkit_api.h"

WebKitWebContext* WebKitApi::CreateContext(const MemoryLimits& limits, bool isSandboxed) {
    // Applies to loading processes that start later, so it comes before the data manager is
    // created.
    webkit_website_data_manager_set_memory_pressure_settings(limits.loading);
    // The context takes its own reference, so this one is dropped at the end of the function.
    const std::unique_ptr<WebKitWebsiteDataManager, decltype(&g_object_unref)> data(
        webkit_website_data_manager_new_ephemeral(), g_object_unref);
    auto* context =
        WEBKIT_WEB_CONTEXT(g_object_new(WEBKIT_TYPE_WEB_CONTEXT, "website-data-manager", data.get(),
                                        "memory-pressure-settings", limits.drawing, nullptr));
    webkit_web_context_set_sandbox_enabled(context, isSandboxed);
    return context;
}

WebKitWebsiteDataManager* WebKitApi::GetDataManager(WebKitWebContext* context) {
    return webkit_web_context_get_website_data_manager(context);
}

void WebKitApi::CloseConnections(WebKitWebContext* context) {
    // The change of proxy mode is what cuts the connections. The default comes last, so that it
    // stays in force.
    for (const auto proxy : {WEBKIT_NETWORK_PROXY_MODE_NO_PROXY, WEBKIT_NETWORK_PROXY_MODE_DEFAULT})
        webkit_website_data_manager_set_network_proxy_settings(GetDataManager(context), proxy, nullptr);
}

void WebKitApi::SetDownloadCallback(WebKitWebContext* context,
                                    void (*callback)(gpointer, WebKitDownload* download, gpointer)) {
    g_signal_connect(context, "download-started", G_CALLBACK(callback), nullptr);
}

void WebKitApi::SetDownloadPath(WebKitDownload* download, const std::string& path) {
    webkit_download_set_destination(download, ("file://" + path).c_str());
}

void WebKitApi::SetExtensionFolder(WebKitWebContext* context, const char* folder) {
    webkit_web_context_set_web_extensions_directory(context, folder);
}

// The function in memory_limit.cpp reads the value with g_variant_get_uint64, so it must have that
// type.
void WebKitApi::SetExtensionData(WebKitWebContext* context, GVariant* value) {
    webkit_web_context_set_web_extensions_initialization_user_data(context, value);
}

WebKitWebView* WebKitApi::CreateView(WebKitWebContext* context, WebKitWebViewBackend* backend,
                                     WebKitSettings* settings) {
    return WEBKIT_WEB_VIEW(g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "web-context", context,
                                        "settings", settings, nullptr));
}

void WebKitApi::RunScript(WebKitWebView* view, const char* script, const char* world,
                          GAsyncReadyCallback then, gpointer data) {
    if (world)
        webkit_web_view_run_javascript_in_world(view, script, world, nullptr, then, data);
    else
        webkit_web_view_run_javascript(view, script, nullptr, then, data);
}

JSCValue* WebKitApi::TakeResult(WebKitWebView* view, GAsyncResult* result) {
    const std::unique_ptr<WebKitJavascriptResult, decltype(&webkit_javascript_result_unref)> given(
        webkit_web_view_run_javascript_finish(view, result, nullptr), webkit_javascript_result_unref);
    // The value belongs to `given`, which is released on return, so the caller gets a reference of
    // its own. If the script failed, the result is null and the error's details are dropped.
    return given ? JSC_VALUE(g_object_ref(GetMessageValue(given.get()))) : nullptr;
}

void WebKitApi::AddMessageHandler(WebKitUserContentManager* content, const char* name, const char* world) {
    webkit_user_content_manager_register_script_message_handler_in_world(content, name, world);
}

JSCValue* WebKitApi::GetMessageValue(gpointer message) {
    return webkit_javascript_result_get_js_value(static_cast<WebKitJavascriptResult*>(message));
}
