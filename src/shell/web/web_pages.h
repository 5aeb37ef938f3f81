// The one way to a page of the server inside the app:
//
//     WebPages::Open(CairnConfig::WEBVIEW_BIRTHDAY_CAUTION, [] { … });   // when the reader has closed it
#pragma once

namespace WebPages {

// There is no web view yet: nothing opens, so nothing is closed either, and a notice stays due. False then.
bool Open(const std::string& page, std::function<void()> close = {});

}  // namespace WebPages
