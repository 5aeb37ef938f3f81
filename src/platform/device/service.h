// Returns the device's services, each of which has a class: Service<ScreenLight>().KeepOn(true).
//
// The base classes do what a Linux machine can do, and nothing for services that it lacks. A port to a phone
// derives from them and calls SetService at each start of the app. Tests do the same.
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
