// The way to pages outside the app.
#pragma once

#include "platform/device/exits.h"

namespace OpenURLBridge {
inline void OpenURL(const std::string& url) { Service<Exits>().OpenUrl(url); }
}  // namespace OpenURLBridge
