// The light of the screen, which goes out after a while.
#pragma once

#include "platform/device/service.h"

class ScreenLight {
public:
    virtual ~ScreenLight() = default;
    virtual void KeepOn(bool on);  // also when nobody touches the screen
};
