// Tells which other apps are installed.
#pragma once

#include "platform/device/service.h"

class InstalledApps {
public:
    virtual ~InstalledApps() = default;
    // Takes a JSON object from app ids to URL schemes, and returns the entries of apps that aren't installed.
    // Empty if the device doesn't tell. This base class returns all of them.
    virtual std::string FindMissing(const std::string& schemes) const { return schemes; }
};
