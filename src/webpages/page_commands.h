// What pages of the server ask of the app, by short messages: "SceneMove&scene_name=HomeScene". Pages of
// others can show something more, where the reader touches them.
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
