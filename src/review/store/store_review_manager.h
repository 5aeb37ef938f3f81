// Asks readers who have finished a story to rate the app in its store, until they have once agreed.
#pragma once

#include "platform/scene/task.h"

namespace StoreReviewManager {

inline constexpr int COUNT_STORY_END = 10;

// Ends when the reader has answered; at once when there is nothing to ask.
Task<> RequestReview();
bool checkStoreReview();  // there is still something to ask
// Counts an end of the story: true at every tenth one.
bool CheckReviewStoryEnd(int gStoryId);

}  // namespace StoreReviewManager
