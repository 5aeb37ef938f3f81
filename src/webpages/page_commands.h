// The commands of web pages (shell/web/web_view_popup.h), through the interfaces of the features.
#pragma once

class PageCommand;
class WebViewPopup;

namespace PageCommands {

void Run(WebViewPopup& page, const std::string& text);

// Those with a file of their own.
void BeginStory(WebViewPopup& page, const PageCommand& command);
void BeginChatStory(WebViewPopup& page, const PageCommand& command);
void MoveToScene(WebViewPopup& page, const PageCommand& command);  // the page's popup closes

}  // namespace PageCommands
