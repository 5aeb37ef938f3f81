// A popup whose sheet is as high as what it shows. Its object is as high as it may get; below "Sheet" stand
// the "Background", a "ScrollPanel" around the middle of its room, and the "CloseButton".
#pragma once

#include "platform/scene/object.h"

// Both in units: where the list begins below the sheet's upper edge, and how high it is. A longer one
// scrolls.
void FitSheet(const Object& popup, float listTop, float listHeight);
