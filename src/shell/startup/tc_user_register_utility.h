// Registers this installation as a user of the server. Main thread only.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcUserRegisterUtility {

// Returns true if it has registered a new user. Does nothing if there is one, or if another registration is
// running.
Task<bool> StartRegister();

bool IsRegistered();  // true if this installation has a user

}  // namespace Tacet::TcUserRegisterUtility
