// Makes a sheet higher, or lower, and keeps what stands on it at its distance from the edges.
#pragma once

#include "platform/ui/texture.h"

// By so many units. What stands at `place` or above follows the upper edge, the rest the lower one; `kept`
// stays.
void GrowSheet(Object& sheet, float place, float units, const Object* kept = nullptr);

// Makes the place of a picture as high as its shape asks, and the card around it with it. Lists make room.
void GrowToPicture(Texture& place);
