// Makes a popup as tall as its contents, but never taller than the layout's root object. The layout's child
// "Sheet" contains the "Background", the "ScrollPanel" with the list, and the "CloseButton".
#pragma once

#include "platform/scene/object.h"

// `listTop`: units between the popup's upper edge and the list. `listHeight`: the list's height in units; a
// list that is too long scrolls.
void FitSheet(const Object& popup, float listTop, float listHeight);
