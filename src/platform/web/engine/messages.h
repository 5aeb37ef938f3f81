// Receives the messages that pages send with window.webkit.messageHandlers.app.postMessage("…").
#pragma once

#include <wpe/webkit.h>

namespace PageMessages {

// Calls `take` for each message, with the site that the page is from. Ignores the frames in a page, since
// they may belong to other sites.
void Connect(WebKitWebView* view,
             std::function<void(const std::string& origin, const std::string& text)> take);
void Disconnect(WebKitWebView* view);  // `take` isn't called after this

}  // namespace PageMessages
