// Registers this installation as a user of the server. Main thread only.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcUserRegisterUtility {  // registers the user

// Registers a new user on the server, unless there is one or another registration is running. Returns true if
// a user was registered.
Task<bool> StartRegister();

bool IsRegistered();  // true if this installation has a user

}  // namespace Tacet::TcUserRegisterUtility
