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
    // The id under which the server has registered this device.
    virtual std::string RegistrationId() const { return {}; }
    // The id that each server call includes.
    virtual std::string CurrentDeviceId() const { return {}; }
    // The id from an older version of the service, which each server call also includes.
    virtual std::string OldDeviceId() const { return {}; }
    virtual std::string AdvertisingId() const { return {}; }
};
