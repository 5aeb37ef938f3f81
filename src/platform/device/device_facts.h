// Reports the device's model, system, language, mobile operator, network and free disk space.
#pragma once

#include "platform/device/service.h"

class DeviceFacts {
public:
    enum class Connection { None, Wifi, Mobile };  // Wifi includes cables

    virtual ~DeviceFacts() = default;
    virtual std::string Model() const;
    virtual std::string OsVersion() const;  // such as "12"
    virtual std::string Carrier() const { return {}; }
    virtual std::string TimeZone() const;  // "JST"
    virtual std::string Language() const;  // "ja"
    virtual std::string Country() const;   // "JP"
    virtual Connection Network() const;
    // Returns the free bytes, or 0 if the folder doesn't exist.
    virtual std::int64_t FreeSpace(const std::filesystem::path& folder) const;
};
