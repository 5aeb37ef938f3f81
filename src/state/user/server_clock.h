// What time it is for the server: this device's clock may be wrong. Main thread only.
#pragma once

#include "platform/device/date_time.h"

namespace ServerClock {

DateTime Now();
void Set(DateTime now);

}  // namespace ServerClock
