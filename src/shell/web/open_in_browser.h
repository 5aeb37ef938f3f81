// The way to pages that open in the device's browser.
#pragma once

#include "platform/scene/component.h"

namespace WebPages {

// If the reader wants to. Only web addresses: others could start any app. False where it didn't open.
Task<bool> OpenInBrowser(std::string address);
void OpenInBrowser(Component& screen, std::string address);  // for a button on it

}  // namespace WebPages
