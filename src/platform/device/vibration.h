// Vibrates the device once, for a moment.
#pragma once

#include "platform/device/service.h"

class Vibration {
public:
    virtual ~Vibration() = default;
    virtual void Vibrate() {}
};
