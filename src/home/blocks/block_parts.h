// Functions that the blocks of the home share.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "shared/story/story_row.h"

// Fills the block's header, "ContentHeader", with its "Label" and "Icon". Hides it if there is no text.
void FillHeader(const Object& block, const MHomeLayoutDto& layout);

// Hides everything except the header, or destroys the block if it has no header. For blocks without content.
void ShowHeaderOnly(Object& block);

// Shows a link to the whole list at the end of the header.
void ShowMoreLink(const Object& block, std::function<void()> open);
// Shows a link that opens a list of the block's stories or titles.
void ShowMoreLink(const Object& block, const HomeBlockContent& content);

// Text that says until when the story is free. Empty if it isn't free for a limited time.
std::string FreeUntilText(const MHomeLayoutBannerDto& entry);
