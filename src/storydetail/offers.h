// Purchases that open over a story's popup, or from its row in a list.
#pragma once

#include "interfaces/storydetail.h"

namespace StoryDetail {

// Sells a whole story, for points, for a member's ticket or with a coupon. `item`: details that are already
// known.
void ShowStoryExchange(int gstoryId, ExchangeItem item = {}, Closed closed = {});
// Sells the next chapter before its time, in a story whose chapters open over time.
void ShowEarlyRelease(int gstoryId, StoryTap::ReleaseEarly release, Closed closed = {});

}  // namespace StoryDetail
