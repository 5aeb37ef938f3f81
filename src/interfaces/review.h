// What others may open of what readers say: the comments on a story, over its popup; the reader's own page;
// the form for one after a chapter; and the question for a rating in the store.
#pragma once

#include "platform/scene/task.h"

namespace Review {

void ShowList(int gstoryId);
void ShowOwnPage();

}  // namespace Review

namespace StoryReviewEditWidePopup {

// For a scene that lies on its side. `written` gets the stars that the comment went out with.
void ShowPopup(int gstoryId, int ratingNumber, std::function<void(int ratingNumber)> written);

}  // namespace StoryReviewEditWidePopup

namespace StoreReviewManager {

// Asks readers who have finished a story to rate the app in its store, until they have once agreed. Ends when
// the reader has answered; at once when there is nothing to ask.
Task<> RequestReview();

}  // namespace StoreReviewManager
