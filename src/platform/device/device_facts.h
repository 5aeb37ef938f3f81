// What the device can say about itself.
#pragma once

#include "platform/device/service.h"

class DeviceFacts {
public:
    enum class Connection { None, Wifi, Mobile };  // a cable counts as Wifi

    virtual ~DeviceFacts() = default;
    virtual std::string Model() const;
    virtual std::string OsVersion() const;  // "12"
    virtual std::string Carrier() const { return {}; }
    virtual std::string TimeZone() const;  // "JST"
    virtual std::string Language() const;  // "ja"
    virtual std::string Country() const;   // "JP"
    virtual Connection Network() const;
    virtual std::int64_t FreeSpace(
        const std::filesystem::path& folder) const;  // bytes; 0 where there's no folder
};
