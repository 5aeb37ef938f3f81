// Decides when readers who have finished a story are asked to rate the app in the store.
#pragma once

#include "interfaces/review.h"

namespace StoreReviewManager {

inline constexpr int COUNT_STORY_END = 10;  // asks after every tenth time that the same story is finished

// True if the app may ask for a rating in the store: the reader hasn't agreed to give one before, and the
// server allows it.
bool checkStoreReview();
// Counts how often the reader has finished this story. Returns true every tenth time.
bool CheckReviewStoryEnd(int gStoryId);

}  // namespace StoreReviewManager
