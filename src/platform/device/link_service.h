// A service that recognises this device in several apps, and links from one app to another. Without it, all
// ids are empty.
#pragma once

#include "platform/device/external_apps.h"

class LinkService {
public:
    virtual ~LinkService() = default;
    virtual void Start(std::string_view /*platform*/, std::string_view /*app*/, std::string_view /*user*/) {}
    // Opens the store page of an advertised app. The service counts which app the reader came from.
    virtual void OpenStoreLink(const std::string& url, std::string_view /*platform*/,
                               std::string_view /*app*/, std::string_view /*user*/) {
        Service<ExternalApps>().OpenUrl(url);
    }
    // The id with which the app registers this device on the server.
    virtual std::string UniqueId() const { return {}; }
    // The service's current id of this device. Server calls include it once the reader has agreed to the
    // policy.
    virtual std::string DeviceId() const { return {}; }
    // An older id of this device, which these calls also include.
    virtual std::string TerminalKey() const { return {}; }
    virtual std::string AdvertisingId() const { return {}; }
};
