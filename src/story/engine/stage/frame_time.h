// The time by which the stage's motions go on. A long frame counts for little, so that nothing jumps.
#pragma once

#include "platform/scene/clock.h"

namespace ScriptEngine {

inline constexpr float DELTA_TIME_LIMIT = 0.1f;  // seconds

inline float DeltaTime() { return std::min(Clock::Delta(), DELTA_TIME_LIMIT); }

}  // namespace ScriptEngine
