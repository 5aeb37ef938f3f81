// The service that knows this device across apps. A device without it has no ids.
#pragma once

#include "platform/device/service.h"

class LinkService {
public:
    virtual ~LinkService() = default;
    virtual void Start(std::string_view /*platform*/, std::string_view /*app*/, std::string_view /*user*/) {}
    virtual std::string UniqueId() const { return {}; }
    virtual std::string DeviceId() const { return {}; }
    virtual std::string TerminalKey() const { return {}; }  // the older kind of device id
    virtual std::string AdvertisingId() const { return {}; }
};
