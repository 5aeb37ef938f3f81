// The device's services, each behind a small class of its own: Device<ScreenLight>().KeepOn(true).
//
// Such a class does what a Linux machine can do, which is nothing for a service that it doesn't have. The
// port to a phone derives from it and puts its own in place at each start of the app; so do tests.
#pragma once

#include "platform/run_state.h"

namespace DeviceDetail {
template <class Service>
inline RunState<std::unique_ptr<Service>> service;
}

template <class Service>
Service& Device() {
    std::unique_ptr<Service>& service = DeviceDetail::service<Service>;
    if (!service) service = std::make_unique<Service>();
    return *service;
}

template <class Service>
void SetDevice(std::unique_ptr<Service> service) {
    DeviceDetail::service<Service> = std::move(service);
}
