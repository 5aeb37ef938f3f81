// Notices that the device shows while the app isn't open: its own, and those that come from the server.
#pragma once

#include "platform/device/service.h"

class Notifications {
public:
    struct Notice {
        int tag = 0;    // a later notice with the same tag takes its place
        int delay = 0;  // seconds
        std::string title, message, ticker;
    };

    virtual ~Notifications() = default;
    virtual bool AreAllowed() const { return true; }
    virtual void Schedule(const Notice&) {}
    virtual void Cancel(int /*tag*/) {}
    virtual void CancelAll() {}

    virtual void CreateChannel() {}                       // for those of the server; repeated at each start
    virtual std::string PushToken() const { return {}; }  // under which the server reaches this device
};
