// The first step of every start: who the user is, and on which device.
#pragma once

#include "shell/startup/tc_user_register_utility.h"

namespace Tacet::TcWakeUp {

// Calls back when it had to register a user. Nothing else that goes wrong holds up the start.
Task<> StartTask(TcUserRegisterUtility::Callback userRegistrationApiResult);
Task<> AdIdRegister(std::string adId);

}  // namespace Tacet::TcWakeUp
