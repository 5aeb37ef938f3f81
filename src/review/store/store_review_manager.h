// When readers who have finished a story are asked to rate the app in its store.
#pragma once

#include "interfaces/review.h"

namespace StoreReviewManager {

inline constexpr int COUNT_STORY_END = 10;

bool checkStoreReview();  // there is still something to ask
// Counts an end of the story: true at every tenth one.
bool CheckReviewStoryEnd(int gStoryId);

}  // namespace StoreReviewManager
