// Opens the server's web pages inside the app.
#pragma once

#include "platform/scene/task.h"

class Object;
class WebViewPopup;

namespace WebPages {

WebViewPopup& Open(const std::string& page, std::function<void()> close = {});
// Opens a page, whether or not the task is awaited. The task ends when the reader has closed the page.
Task<> OpenAndWait(const std::string& page);
void OpenOnTap(Object& entry, const std::string& page);
// Stores the page that the reader leaves for a story or a film, so that Reopen can open it again. An empty
// text deletes the stored page.
void SetPageToReopen(const std::string& page);
// Opens the stored page, and forgets it. Returns false if there is none.
bool Reopen(std::function<void()> close = {});

}  // namespace WebPages
