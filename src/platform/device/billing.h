// The device's store. Without one there is nothing to sell.
#pragma once

#include "platform/device/service.h"

class Billing {
public:
    virtual ~Billing() = default;
    virtual void Start(bool /*showAlert*/) {}
};
