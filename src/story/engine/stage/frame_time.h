// Frame time for the stage's animations. It is limited, so that nothing jumps after a long frame.
#pragma once

#include "platform/scene/clock.h"

namespace ScriptEngine {

inline constexpr float DELTA_TIME_LIMIT = 0.1f;  // seconds

inline float DeltaTime() { return std::min(Clock::Delta(), DELTA_TIME_LIMIT); }

}  // namespace ScriptEngine
