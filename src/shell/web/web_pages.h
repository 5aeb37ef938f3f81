// The one way to a page of the server inside the app:
//
//     WebPages::Open(CairnConfig::WEBVIEW_BIRTHDAY_CAUTION, [] { … });   // when the reader has closed it
#pragma once

class WebViewPopup;

namespace WebPages {

// In a popup over the screen, however that is held.
WebViewPopup& Open(const std::string& page, std::function<void()> close = {});
// What the reader leaves for a story or a film, to be opened again after it. An empty one: nothing.
void Keep(const std::string& page);
// Opens it once. False where there is none.
bool Reopen(std::function<void()> close = {});

}  // namespace WebPages
