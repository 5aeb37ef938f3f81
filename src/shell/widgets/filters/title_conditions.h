// The part of a filter panel in which the reader selects titles. It is below the child "Titles".
#pragma once

#include "platform/scene/object.h"

// `titles`: ids of titles, and whether they are selected. Adapts the panel's height to the number of rows.
void ShowTitleConditions(const Object& panel, const std::vector<std::pair<int, bool>>& titles);
