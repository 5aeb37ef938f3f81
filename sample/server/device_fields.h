// What a call tells of the device that registers, or takes over an account.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void CheckDevice(Request& request);

}  // namespace Sample
