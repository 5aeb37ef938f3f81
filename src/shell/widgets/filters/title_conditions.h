// Fills the part of a filter panel in which the reader selects titles: the panel's child "Titles".
#pragma once

#include "platform/scene/object.h"

// `titles`: their ids, and whether they are selected. Adapts the panel's height to the number of rows.
void ShowTitleConditions(const Object& panel, const std::vector<std::pair<int, bool>>& titles);
