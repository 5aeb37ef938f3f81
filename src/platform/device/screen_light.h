// Keeps the screen from turning off.
#pragma once

#include "platform/device/service.h"

class ScreenLight {
public:
    virtual ~ScreenLight() = default;
    virtual void KeepOn(bool on);  // `on`: the screen stays on even if nobody touches it
};
