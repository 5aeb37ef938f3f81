// What the device doesn't keep of the reader's own: the log hears of it at once, and the reader as soon as it
// suits them. Main thread only.
#pragma once

#include "platform/run_state.h"

namespace SaveErrors {

inline RunState<std::function<void()>> tellReader;  // bound by a layer that has a screen for that

void Report(const std::string& complaint);

}  // namespace SaveErrors
