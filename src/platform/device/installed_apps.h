// Checks which other apps are installed.
#pragma once

#include "platform/device/service.h"

class InstalledApps {
public:
    virtual ~InstalledApps() = default;
    // Finds the apps that aren't installed. `schemes` is a JSON object with a URL scheme for each app id.
    // Returns its entries for those apps, or an empty text if the device doesn't tell. This base class
    // returns all entries.
    virtual std::string FindMissing(const std::string& schemes) const { return schemes; }
};
