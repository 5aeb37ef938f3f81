// Units by which the header and footer are taller, because a system bar covers the lower edge of the screen.
// 0 without such a bar.
#pragma once

#include "platform/draw/display.h"

inline float BarInset() {
    constexpr float kTallScreen = 0.665f;  // width divided by height
    const Rect safe = Display::SafeArea();
    return safe.height < safe.width / kTallScreen ? 0 : std::floor(std::floor(safe.y) / 2);
}
