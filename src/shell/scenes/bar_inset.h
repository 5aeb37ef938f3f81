// How much taller the header and footer are if a system bar covers the lower edge of the screen.
#pragma once

#include "platform/draw/display.h"

inline float BarInset() {
    constexpr float kTallScreen = 0.665f;  // width divided by height
    const Rect safe = Display::SafeArea();
    return safe.height < safe.width / kTallScreen ? 0 : std::floor(std::floor(safe.y) / 2);
}
