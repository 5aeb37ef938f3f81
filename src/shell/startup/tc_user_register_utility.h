// Registers this installation as a user of the server. Main thread only.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcUserRegisterUtility {

// Registers a new user on the server, unless there is one or another registration is running. Returns true if
// a user was registered.
Task<bool> StartRegister();

bool IsRegistered();

}  // namespace Tacet::TcUserRegisterUtility
