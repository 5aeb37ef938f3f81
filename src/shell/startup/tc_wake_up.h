// The first step of every start: who the user is, and on which device.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcWakeUp {

Task<> StartTask();  // only a registration that fails holds up the start
Task<> AdIdRegister(std::string adId);

}  // namespace Tacet::TcWakeUp
