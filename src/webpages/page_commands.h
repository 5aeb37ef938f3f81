// Runs the commands of web pages (see shell/web/web_view_popup.h).
#pragma once

class PageCommand;
class WebViewPopup;

namespace PageCommands {

// Runs a command from this page. Does nothing if the command is invalid or not allowed.
void Run(WebViewPopup& page, const std::string& text);

// These commands are implemented in files of their own.
void BeginStory(WebViewPopup& page, const PageCommand& command);  // opens a chapter
void BeginChatStory(WebViewPopup& page, const PageCommand& command);
// Opens another screen. Also closes the page's popup, unless a parameter is missing.
void MoveToScene(WebViewPopup& page, const PageCommand& command);

}  // namespace PageCommands
