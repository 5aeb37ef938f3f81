// Opens web pages in the device's browser.
#pragma once

#include "platform/scene/component.h"

namespace WebPages {

// Asks the reader first, and returns true if they agree. Accepts only web addresses, because others could
// start any app.
Task<bool> OpenInBrowser(std::string address);
// Runs the function above as a task of `screen`, for example when a button is tapped.
void OpenInBrowser(Component& screen, std::string address);

}  // namespace WebPages
