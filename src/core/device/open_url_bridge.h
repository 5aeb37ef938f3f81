// Opens pages outside the app.
#pragma once

#include "platform/device/external_apps.h"

namespace OpenURLBridge {
// Returns false if nothing has opened.
inline bool OpenURL(const std::string& url) { return Service<ExternalApps>().OpenUrl(url); }
}  // namespace OpenURLBridge
