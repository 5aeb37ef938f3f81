// Which device calls.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// What the device calls itself. An account that is copied to another one has to be taken over there.
std::string DeviceOf(const Request& request);
inline constexpr char kDevice[] = "device", kSeenDevice[] = "seen_device";  // of an account, and of its calls

}  // namespace Sample
