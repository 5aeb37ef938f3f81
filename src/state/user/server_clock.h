// The current time on the server, because this device's clock may be wrong. Main thread only.
#pragma once

#include "platform/device/countdown.h"

namespace ServerClock {

DateTime Now();
void Set(DateTime now);
Countdown Until(std::string_view end);  // time until `end`, for replies that don't contain the current time

}  // namespace ServerClock
