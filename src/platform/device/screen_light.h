// Keeps the screen from turning off.
#pragma once

#include "platform/device/service.h"

class ScreenLight {
public:
    virtual ~ScreenLight() = default;
    virtual void KeepOn(bool on);
};
