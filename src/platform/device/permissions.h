// Permissions that the reader gives to the app.
#pragma once

#include "platform/device/service.h"

class Permissions {
public:
    virtual ~Permissions() = default;
    // Permissions have the system's names, such as "android.permission.POST_NOTIFICATIONS".
    virtual bool IsGranted(std::string_view /*permission*/) const { return true; }
    virtual void Ask(std::string_view /*permission*/) {}
    virtual void OpenSettings() {}  // the system's page about this app
};
