// The last lines that the app's log has of calls to the server: addresses, names of fields, sizes. Values are
// never among them.
#pragma once

namespace CallLog {

void Start();        // at each start of the app
std::string Text();  // the newest first

}  // namespace CallLog
