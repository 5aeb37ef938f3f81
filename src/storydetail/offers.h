// Purchases that open over a story's popup, or from its row in a list.
#pragma once

#include "interfaces/storydetail.h"

namespace StoryDetail {

// A whole story, for points or for a ticket of a member. `item`: what is known of the purchase already.
void ShowStoryExchange(int gstoryId, ExchangeItem item = {}, Closed closed = {});
// The next chapter of a story that opens bit by bit, before its time.
void ShowEarlyRelease(int gstoryId, StoryTap::ReleaseEarly release, Closed closed = {});

}  // namespace StoryDetail
