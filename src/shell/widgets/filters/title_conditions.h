// The titles among a list's conditions, by which it can be filtered: below "Titles" in a panel of their own.
#pragma once

#include "platform/scene/object.h"

// Each title, and whether it is chosen. The panel is as high as their rows need.
void ShowTitleConditions(const Object& panel, const std::vector<std::pair<int, bool>>& titles);
