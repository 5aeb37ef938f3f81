// The rules for calls: their fields, the call that must come before, and who may make them. The server
// rejects a call that breaks a rule, and logs the reason.
#pragma once

#include "sample/server/users.h"

namespace Sample {

// Which readers may make a call. `Anybody`: also before the registration; `AlsoDeleted`: also with a deleted
// account.
enum class AllowedCallers { Reader, Anybody, AlsoDeleted };

struct CallContract {
    std::string path;
    std::string fields;             // types and names, as described in call_contracts.cpp
    std::string previousCall = {};  // path of the call that must come before; empty: none
    AllowedCallers allowedCallers = AllowedCallers::Reader;
};

std::span<const CallContract> AllContracts();  // one or more for each call

bool IsAllowedWhenDeleted(const std::string& path);
// Returns what is wrong with a call, or an empty text. `reader` is null before the registration. If another
// call requires this one to come first, this call's fields are saved in `reader`.
std::string CheckContract(const std::string& path, const boost::json::object& fields, User* reader);

}  // namespace Sample
