// The latest log lines about calls to the server. They contain addresses, names of fields and sizes, but no
// values.
#pragma once

namespace CallLog {

void Start();        // starts to collect lines; call it at each start of the app
std::string Text();  // newest line first

}  // namespace CallLog
