// A service that counts how often features are used.
#pragma once

#include "platform/device/service.h"

class Analytics {
public:
    virtual ~Analytics() = default;
    virtual bool IsReady() const { return true; }  // false until the service has started
    // Counts one more use of the feature that this event stands for.
    virtual void Count(const std::string& /*event*/) {}
};
