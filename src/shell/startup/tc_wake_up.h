// The first step when the app starts: registers the user if necessary, and sends data about the device.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcWakeUp {  // the start of the app

// Registers the user if necessary, then sends data about the device. If the registration fails, the reader
// can retry; other failures are ignored.
Task<> StartTask();
Task<> AdIdRegister(std::string adId);  // sends the device's advertising id to the server

}  // namespace Tacet::TcWakeUp
