// Runs the commands of web pages (see shell/web/web_view_popup.h).
#pragma once

class PageCommand;
class WebViewPopup;

namespace PageCommands {

void Run(WebViewPopup& page, const std::string& text);  // does nothing if the command is invalid

// These commands are implemented in files of their own.
void BeginStory(WebViewPopup& page, const PageCommand& command);
void BeginChatStory(WebViewPopup& page, const PageCommand& command);
void MoveToScene(WebViewPopup& page, const PageCommand& command);  // also closes the page's popup

}  // namespace PageCommands
