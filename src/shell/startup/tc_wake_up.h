// The first step when the app starts: registers the user if necessary, and sends data about the device.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcWakeUp {

// If the registration fails, the reader can retry; other failures are ignored.
Task<> StartTask();
Task<> AdIdRegister(std::string adId);

}  // namespace Tacet::TcWakeUp
