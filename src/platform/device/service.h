// The device's services, each behind a small class of its own: Service<ScreenLight>().KeepOn(true).
//
// Such a class does what a Linux machine can do, which is nothing for a service that it doesn't have. The
// port to a phone derives from it and puts its own in place at each start of the app; so do tests.
#pragma once

#include "platform/run_state.h"

namespace ServiceDetail {
template <class T>
inline RunState<std::unique_ptr<T>> service;
}

template <class T>
T& Service() {
    std::unique_ptr<T>& service = ServiceDetail::service<T>;
    if (!service) service = std::make_unique<T>();
    return *service;
}

template <class T>
void SetService(std::unique_ptr<T> service) {
    ServiceDetail::service<T> = std::move(service);
}
