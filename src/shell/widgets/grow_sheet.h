// Makes a sheet higher, or lower, and keeps what stands on it at its distance from the edges.
#pragma once

#include "platform/scene/object.h"

// By so many units. What stands at `place` or above follows the upper edge, the rest the lower one; `kept`
// stays.
void GrowSheet(Object& sheet, float place, float units, const Object* kept = nullptr);
