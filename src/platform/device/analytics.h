// A service that counts how often features are used.
#pragma once

#include "platform/device/service.h"

class Analytics {
public:
    virtual ~Analytics() = default;
    virtual bool IsReady() const { return true; }
    // Counts one more occurrence of an event, such as "scene_HomeScene" when that screen opens.
    virtual void Count(const std::string& /*event*/) {}
};
