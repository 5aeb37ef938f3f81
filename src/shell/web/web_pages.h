// Opens the server's web pages inside the app.
#pragma once

#include "platform/scene/task.h"

class Object;
class WebViewPopup;

namespace WebPages {

// Opens a page in a popup, in portrait or landscape format like the screen.
WebViewPopup& Open(const std::string& page, std::function<void()> close = {});
// Opens a page at once. The task ends when the reader has closed it.
Task<> OpenAndWait(const std::string& page);
void OpenOnTap(Object& entry, const std::string& page);  // opens the page when `entry` is tapped
// Stores the page that the reader leaves for a story or a film, so that Reopen can open it again. An empty
// text deletes the stored page.
void SetPageToReopen(const std::string& page);
// Opens the stored page, and forgets it. Returns false if there is none.
bool Reopen(std::function<void()> close = {});

}  // namespace WebPages
