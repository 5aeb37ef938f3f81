// Smaller letters where a text is longer than the layout expects.
#pragma once

#include "platform/ui/label.h"

// Until all of it has room, or the letters couldn't be read any more: then it ends with ….
void FitText(Label& label, Vec2 room);
