// What time it is for the server: this device's clock may be wrong. Main thread only.
#pragma once

#include "platform/device/countdown.h"

namespace ServerClock {

DateTime Now();
void Set(DateTime now);
Countdown Until(std::string_view end);  // where a reply names the end alone

}  // namespace ServerClock
