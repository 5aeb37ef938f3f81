// Smaller letters where a text is longer than the layout expects.
#pragma once

#include "platform/ui/label.h"

struct LetterSizes {  // units
    float smallest = 10;
    float step = 0.5f;
};

// Until all of it has room, or the letters are as small as they may get: then it ends with ….
void FitText(Label& label, Vec2 room, LetterSizes sizes = {});
