// Deletes or replaces the reader's data on this device, except downloads. If a crash interrupts this, the
// next start completes it, so that the next reader finds nothing.
#pragma once

#include "core/json/json.h"

// Deletes the reader. The next start registers a new one.
void DeleteLocalData();

// Replaces the reader with one that the server has sent (Identity::Read). The device's settings stay. Returns
// false if that can't be written; the old reader stays then.
[[nodiscard]] bool ReplaceReader(const Json::Object& identity);

// Completes an interrupted deletion, and deletes the former reader's data from memory. The title screen calls
// this when it loads the reader's account.
void ForgetFormerReader();
