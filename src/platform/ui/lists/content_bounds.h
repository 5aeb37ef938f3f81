// Measures an object with everything below it, for arranging and scrolling lists.
#pragma once

#include "platform/scene/object.h"

// The bounding box of all visible widgets of the object and below it, in the units of `space`, which is the
// object itself or above it. A panel that clips counts with its clip region. None if nothing is visible.
std::optional<Rect> ContentBounds(const Object& object, const Object& space);
