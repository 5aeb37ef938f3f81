// What the engine's two editions call differently, in the same words. Each Debian has one of them, and the
// build takes the folder with its name.
#pragma once

#include <wpe/webkit.h>

namespace WebKitApi {

struct Limits {
    WebKitMemoryPressureSettings* drawing;  // of each program that draws a page
    WebKitMemoryPressureSettings* loading;  // of the one that loads them all
};

// What its pages keep goes with the app. To be called once.
WebKitWebContext* MakeContext(const Limits& limits, bool isShutIn);
WebKitWebsiteDataManager* KeptByPages(WebKitWebContext* context);
void EndConnections(WebKitWebContext* context);  // and whatever is loading
void HearOfDownloads(WebKitWebContext* context, void (*hear)(gpointer, WebKitDownload* download, gpointer));
void SetPlace(WebKitDownload* download, const std::string& path);
// Each program that draws a page loads what lies in the folder, and tells it the value.
void SetExtensionFolder(WebKitWebContext* context, const char* folder);
void SetExtensionData(WebKitWebContext* context, GVariant* value);

WebKitWebView* MakeView(WebKitWebContext* context, WebKitWebViewBackend* backend, WebKitSettings* settings);

// In the page's own world, or the one that is named.
void Run(WebKitWebView* view, const char* script, const char* world, GAsyncReadyCallback then, gpointer data);
JSCValue* TakeResult(WebKitWebView* view, GAsyncResult* result);  // the caller owns it; null if it failed

// Lets scripts of this world send messages. They come as the signal "script-message-received::NAME".
void Hear(WebKitUserContentManager* content, const char* name, const char* world);
JSCValue* ValueOf(gpointer message);  // as the signal hands it over

}  // namespace WebKitApi
