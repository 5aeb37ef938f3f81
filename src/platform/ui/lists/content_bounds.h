// Measures objects for arranging and scrolling lists.
#pragma once

#include "platform/scene/object.h"

// The bounding box of all visible widgets of the object and of everything below it in the object tree. It is
// in the units of `space`, which is the object itself or one of its parents. A panel that clips counts as its
// clip region. None if nothing is visible.
std::optional<Rect> ContentBounds(const Object& object, const Object& space);
