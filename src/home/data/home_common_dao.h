// Asks the server for all that the home shows, with one call.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"

namespace HomeCommonDao {

inline ReaderState<bool> isDone;  // the data have come; others wait for it

// Unless the data are there. The reader is told of failures; then what came before is still there.
Task<> Using();
inline void ReConnect() { isDone = false; }  // the next Using asks again

}  // namespace HomeCommonDao
