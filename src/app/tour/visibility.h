// What part of something a person sees.
#pragma once

#include "platform/scene/object.h"

namespace Visibility {

struct Part {
    Rect whole, seen;  // in pixels from the lower left corner
};

// Of an area in the object's units: what no edge cuts off, neither the screen's nor that of a list. Nothing
// where it lies behind a popup, or no camera shows it.
std::optional<Part> Of(const Object& object, const Rect& area);

// The names of buttons that can be seen, but that a finger wouldn't find: something else lies on them.
std::vector<std::string> CoveredButtons();

// The names of buttons that the edge of the screen cuts off.
std::vector<std::string> CutButtons();

// The names of buttons that take touches on less than a finger needs.
std::vector<std::string> SmallButtons();

// The names of pictures that have nothing to show.
std::vector<std::string> SpoiltPictures();

}  // namespace Visibility
