// Reports that the reader's data can't be stored. The error is logged immediately, and the reader is told at
// the next opportunity. Main thread only.
#pragma once

#include "platform/run_state.h"

namespace SaveErrors {

inline RunState<std::function<void()>> tellReader;  // shows a message; set by a higher layer

void Report(const std::string& message);

}  // namespace SaveErrors
