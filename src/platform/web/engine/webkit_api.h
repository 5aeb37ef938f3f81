// Hides the differences between the two versions of the engine. Each Debian release has one of them, and the
// build uses the folder with its name.
#pragma once

#include <wpe/webkit.h>

namespace WebKitApi {

struct MemoryLimits {
    WebKitMemoryPressureSettings* drawing;  // for each process that draws a page
    WebKitMemoryPressureSettings* loading;  // for the process that loads all pages
};

// Creates the context in which all pages are loaded. Call it once. The data that pages store is deleted when
// the app ends.
WebKitWebContext* CreateContext(const MemoryLimits& limits, bool isSandboxed);
WebKitWebsiteDataManager* GetDataManager(WebKitWebContext* context);
void CloseConnections(WebKitWebContext* context);  // cancels everything that is loading, too
void SetDownloadCallback(WebKitWebContext* context,
                         void (*callback)(gpointer, WebKitDownload* download, gpointer));
void SetDownloadPath(WebKitDownload* download, const std::string& path);
// Each process that draws a page loads the libraries in `folder`, and passes `value` to them.
void SetExtensionFolder(WebKitWebContext* context, const char* folder);
void SetExtensionData(WebKitWebContext* context, GVariant* value);

WebKitWebView* CreateView(WebKitWebContext* context, WebKitWebViewBackend* backend, WebKitSettings* settings);

// Runs a script in `world`, which the page's own scripts can't access, or among the page's scripts if `world`
// is null.
void RunScript(WebKitWebView* view, const char* script, const char* world, GAsyncReadyCallback then,
               gpointer data);
JSCValue* TakeResult(WebKitWebView* view, GAsyncResult* result);  // the caller owns it; null if it failed

// Lets the scripts in `world` send messages, which arrive as the signal "script-message-received::NAME".
void AddMessageHandler(WebKitUserContentManager* content, const char* name, const char* world);
JSCValue* GetMessageValue(gpointer message);  // `message`: argument of script-message-received

}  // namespace WebKitApi
