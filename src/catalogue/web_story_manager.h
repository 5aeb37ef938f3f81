// Stories that are read on a page outside the app.
#pragma once

#include "core/device/open_url_bridge.h"

namespace WebStoryManager {
inline void OpenUrl(const std::string& url) { OpenURLBridge::OpenURL(url); }
}  // namespace WebStoryManager
