// What the device tells about other apps.
#pragma once

#include "platform/device/service.h"

class InstalledApps {
public:
    virtual ~InstalledApps() = default;
    // Of a JSON object from ids to address schemes, the entries that aren't on the device: here, all. Empty
    // where it doesn't say.
    virtual std::string CheckOwn(const std::string& schemes) const { return schemes; }
};
