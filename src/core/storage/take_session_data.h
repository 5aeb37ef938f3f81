// What another screen has left for this one, to be seen once.
#pragma once

#include "core/storage/session_data.h"

namespace SessionData {

// The number, which is 0 afterwards. Flags are 1.
inline int Take(SessionDataKey key) {
    const int value = Get<int>(key);
    if (value != 0) Set(key, 0);
    return value;
}

}  // namespace SessionData
