// What this device keeps of the reader, apart from what it has downloaded. The next reader finds nothing of
// it: what a crash leaves on the way, the next start deletes.
#pragma once

#include "core/json/json.h"

// The next start finds nobody: it registers a new reader.
void DeleteLocalData();

// The same for a reader whom the server has named: Identity::Read. The device's own settings stay. False
// where that can't be written: nobody has gone then.
[[nodiscard]] bool ReplaceReader(const Json::Object& identity);

// The title screen calls it before it looks who is there.
void ForgetFormerReader();
