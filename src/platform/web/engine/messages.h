// Receives the messages that pages send with window.webkit.messageHandlers.app.postMessage("…").
#pragma once

#include <wpe/webkit.h>

namespace PageMessages {

// Ignores the frames in a page, since they may belong to other sites.
void Connect(WebKitWebView* view,
             std::function<void(const std::string& origin, const std::string& text)> take);
void Disconnect(WebKitWebView* view);  // `take` isn't called after this

}  // namespace PageMessages
