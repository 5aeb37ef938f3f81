// Fits a popup's picture to the width of its card.
#pragma once

#include "shell/widgets/fade_in.h"

inline void FitCard(Texture& place) {
    constexpr float kWidth = 392;  // units
    const Vec2 size = place.GetPicture()->Size();
    place.SetSize({kWidth, std::floor(size.y * kWidth / size.x)});
}
