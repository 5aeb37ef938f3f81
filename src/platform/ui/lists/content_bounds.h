// How much room a part of the tree takes: what lists are laid out and scrolled by.
#pragma once

#include "platform/scene/object.h"

// Around all widgets of the object and below it, in the units of `space`, which is the object itself or above
// it. What is hidden takes no room, and a panel that clips takes as much as its region. None where there is
// nothing to see.
std::optional<Rect> ContentBounds(const Object& object, const Object& space);
