// What the blocks of the home have in common.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "shared/story/story_row.h"

// The line above a block: "ContentHeader" with its "Label" and "Icon". Gone where there is no text.
void FillHeader(const Object& block, const MHomeLayoutDto& layout);

// The block has nothing to show: of it only the header stays, or nothing where it has none.
void LeaveHeader(Object& block);

// The way to the whole list, at the end of the header.
void ShowMoreLink(const Object& block, std::function<void()> open);
void ShowMoreLink(const Object& block, const HomeBlockContent& content);  // ... of these entries

// Until when an entry's story is free; empty where that has no end.
std::string FreeUntil(const MHomeLayoutBannerDto& entry);
