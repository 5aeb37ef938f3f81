// Creates a title's button for lists of campaigns (layout Popup/Campaign/Title).
#pragma once

#include "platform/scene/layout.h"

// Returns null if the catalogue doesn't have the title.
Object* MakeTitleButton(const Template& row, int titleId, std::function<void()> onTap);
