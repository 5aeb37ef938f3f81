// Reads the texts of open web pages with a script that runs in them.
#pragma once

#include "platform/scene/geometry.h"

struct PageText {
    std::string words;
    Vec2 place;                // in pixels from the lower left corner
    bool canBeTapped = false;  // it is a link, a button or a field
    bool operator==(const PageText&) const = default;
};

// Returns the visible texts of all open pages. Runs the app until the pages have answered.
std::vector<PageText> ReadWebPages();

// Waits until the pages have loaded and have stopped changing. They run in other processes, so they may react
// late to a touch.
void AwaitWebPages();
