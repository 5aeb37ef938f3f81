// The service that knows this device across apps, and leads from one to another. A device without it has no
// ids.
#pragma once

#include "platform/device/external_apps.h"

class LinkService {
public:
    virtual ~LinkService() = default;
    virtual void Start(std::string_view /*platform*/, std::string_view /*app*/, std::string_view /*user*/) {}
    // The page of an app that was advertised. The service counts who came from where.
    virtual void OpenStoreLink(const std::string& url, std::string_view /*platform*/,
                               std::string_view /*app*/, std::string_view /*user*/) {
        Service<ExternalApps>().OpenUrl(url);
    }
    virtual std::string UniqueId() const { return {}; }
    virtual std::string DeviceId() const { return {}; }
    virtual std::string TerminalKey() const { return {}; }  // the older kind of device id
    virtual std::string AdvertisingId() const { return {}; }
};
