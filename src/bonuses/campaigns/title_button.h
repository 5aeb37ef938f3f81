// A title in a list of campaigns (Popup/Campaign/Title).
#pragma once

#include "platform/scene/layout.h"

// Null where the catalogue doesn't know the title.
Object* MakeTitleButton(const Template& row, int titleId, std::function<void()> onTap);
