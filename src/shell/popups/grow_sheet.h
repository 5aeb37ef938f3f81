// Makes a sheet higher, or lower, and keeps what stands on it at its distance from the edges.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/texture.h"

// By so many units. What stands at `place` or above follows the upper edge, the rest the lower one; `kept`
// stays between the two.
void GrowSheet(Object& sheet, float place, float units, const Object* kept = nullptr);

// Makes the place of a picture as high as its shape asks, and the card around it with it. Lists make room.
void GrowToPicture(Texture& place);

struct SheetLimits {  // units
    float tallest = std::numeric_limits<float>::infinity();
    // The label's height in the layout, where it shows one text after the other: a short one gives room back.
    float label = 0;
};

// Where a text on it needs more room than it has. False where the tallest sheet doesn't give it that.
bool GrowWithText(Object& sheet, Label& label, SheetLimits limits = {});
