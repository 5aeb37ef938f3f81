// Makes a popup as high as its contents. The popup's object has the greatest height. Its child "Sheet"
// contains the "Background", the "ScrollPanel" with the list, and the "CloseButton".
#pragma once

#include "platform/scene/object.h"

// Both in units: the distance from the sheet's upper edge to the list, and the list's height. A list that is
// too long scrolls.
void FitSheet(const Object& popup, float listTop, float listHeight);
