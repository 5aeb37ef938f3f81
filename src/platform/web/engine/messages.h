// What pages say to the app: window.webkit.messageHandlers.app.postMessage("…").
#pragma once

#include <wpe/webkit.h>

namespace PageMessages {

// Only the page itself is heard, not the frames in it: those may be anybody's.
void Hear(WebKitWebView* view, std::function<void(const std::string& origin, const std::string& text)> take);
void Forget(WebKitWebView* view);  // tells nothing any more

}  // namespace PageMessages
