// The way to pages outside the app.
#pragma once

#include "platform/device/exits.h"

namespace OpenURLBridge {
// Whether something has opened.
inline bool OpenURL(const std::string& url) { return Service<Exits>().OpenUrl(url); }
}  // namespace OpenURLBridge
