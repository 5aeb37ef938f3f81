// Checks which part of an object is visible.
#pragma once

#include "platform/scene/object.h"

namespace Visibility {

struct VisiblePart {
    Rect whole, visible;  // in pixels from the lower left corner
};

// Finds the visible part of an area on the object. `area` is in the object's units. The visible part excludes
// what the screen or a list cuts off. Returns nothing if the object is behind a popup or no camera shows it.
std::optional<VisiblePart> FindVisiblePart(const Object& object, const Rect& area);

// Names of buttons that something covers, completely or in part. Ignores badges, and bars under which
// lists are scrolled.
std::vector<std::string> CoveredButtons();

// Names of buttons that extend beyond the screen.
std::vector<std::string> CutOffButtons();

// Names of buttons whose touch area is too small for a finger.
std::vector<std::string> SmallButtons();

// Names of pictures that are empty or distorted.
std::vector<std::string> BrokenPictures();

}  // namespace Visibility
