// Stories that begin from a web page.
#pragma once

class PageCommand;
class WebViewPopup;

namespace PageStories {

void Begin(WebViewPopup& page, const PageCommand& command);
void BeginChat(WebViewPopup& page, const PageCommand& command);

}  // namespace PageStories
