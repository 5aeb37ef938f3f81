// What the blocks of the home have in common.
#pragma once

#include "home/screen/layout/home_block.h"
#include "storydetail/rows/story_row.h"

// The line above a block: "ContentHeader" with its "Label" and "Icon". Gone where there is no text.
void FillHeader(const Object& block, const MHomeLayoutDto& layout);
