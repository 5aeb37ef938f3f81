// What open web pages show: a script within them tells.
#pragma once

#include "platform/scene/geometry.h"

struct PageText {
    std::string words;
    Vec2 place;                // in pixels from the lower left corner
    bool canBeTapped = false;  // a link, a button, a field
    bool operator==(const PageText&) const = default;
};

// The app runs on until they have answered.
std::vector<PageText> ReadWebPages();

// Until they have come, have taken in what a finger did, and stand still: their own programs may be behind.
void AwaitWebPages();
