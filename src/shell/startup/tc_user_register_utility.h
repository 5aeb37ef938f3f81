// Makes this installation a user of the server. Main thread only.
#pragma once

#include "platform/scene/task.h"

namespace Tacet::TcUserRegisterUtility {

// Does nothing where there is a user, or while another registration is under way. Whether there is a new one.
Task<bool> StartRegister();

bool IsRegistered();

}  // namespace Tacet::TcUserRegisterUtility
