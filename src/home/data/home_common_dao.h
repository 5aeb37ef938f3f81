// Loads the blocks, banners and notices of the home with one request. The rankings, the recommended reviews
// and the advertisements have requests of their own.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"

namespace HomeCommonDao {

inline ReaderState<bool> isDone;  // the data are loaded

// Loads the home's data, unless they are loaded. After a failure, which is shown to the reader, the earlier
// data remain. Call it before using the data.
Task<> Using();
inline void ReConnect() { isDone = false; }  // makes the next Using load the data again

}  // namespace HomeCommonDao
