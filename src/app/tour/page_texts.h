// What open web pages show: a script within them tells.
#pragma once

#include "platform/scene/geometry.h"

struct PageText {
    std::string words;
    Vec2 place;                // in pixels from the lower left corner
    bool canBeTapped = false;  // a link, a button, a field
};

// The app runs on until they have answered.
std::vector<PageText> ReadPages();
