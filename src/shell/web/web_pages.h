// The one way to a page of the server inside the app.
#pragma once

#include "platform/scene/task.h"

class Object;
class WebViewPopup;

namespace WebPages {

// In a popup over the screen, however that is held.
WebViewPopup& Open(const std::string& page, std::function<void()> close = {});
// Opens it at once. The task waits until the reader has closed it.
Task<> OpenAndWait(const std::string& page);
void OpenOnTap(Object& entry, const std::string& page);
// Remembers the page that the reader leaves for a story or a film, for Reopen. Empty: none.
void Keep(const std::string& page);
// Opens that page, once. False if there is none.
bool Reopen(std::function<void()> close = {});

}  // namespace WebPages
