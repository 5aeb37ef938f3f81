// Notifications that the device shows while the app is closed: scheduled by the app, or sent by the server.
#pragma once

#include "platform/device/service.h"

class Notifications {
public:
    struct Notice {
        int tag = 0;                         // a later notice with the same tag replaces this one
        int delay = 0;                       // seconds until the notification appears
        std::string title, message, ticker;  // `ticker`: short text for the status bar
    };

    virtual ~Notifications() = default;
    virtual bool AreAllowed() const { return true; }
    virtual void Schedule(const Notice&) {}
    virtual void Cancel(int /*tag*/) {}
    virtual void CancelAll() {}

    virtual void CreateChannel() {}  // lets the server's notifications appear; call it at each start
    virtual std::string PushToken() const { return {}; }
};
