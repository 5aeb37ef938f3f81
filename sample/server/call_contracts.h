// What the server asks of each call: its fields, the call before it, and who makes it. A call that breaks the
// terms is refused, as by any real server, and the log says why.
#pragma once

#include "sample/server/users.h"

namespace Sample {

enum class From { Reader, Anybody, AlsoDeleted };  // `Anybody`: also before the registration

struct CallContract {
    std::string path;
    std::string fields;
    std::string after = {};
    From from = From::Reader;
};

std::span<const CallContract> AllContracts();  // in call_contracts.cpp, a line for each call

bool IsForDeleted(const std::string& path);  // a deleted account still has it
// What is wrong with a call; empty when nothing is, or when it has no terms. `reader` is null before the
// registration. What other calls come after is noted there.
std::string CheckContract(const std::string& path, const boost::json::object& fields, User* reader);

}  // namespace Sample
