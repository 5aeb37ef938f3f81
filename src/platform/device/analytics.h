// The service that counts what is used in the app.
#pragma once

#include "platform/device/service.h"

class Analytics {
public:
    virtual ~Analytics() = default;
    virtual bool IsReady() const { return true; }  // it may take a while after the start
    virtual void Count(const std::string& /*event*/) {}
};
