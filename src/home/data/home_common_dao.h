// Loads everything that the home shows, with one request.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"

namespace HomeCommonDao {

inline ReaderState<bool> isDone;  // the data are loaded

// Loads the data, unless isDone. After a failure, which is shown to the reader, the earlier data remain.
Task<> Using();
inline void ReConnect() { isDone = false; }  // makes the next Using load the data again

}  // namespace HomeCommonDao
