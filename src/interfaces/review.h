// Reviews by readers: a story's reviews over its popup, the reader's own page, the form for a new review, and
// the request to rate the app in the store.
#pragma once

#include "platform/scene/task.h"

namespace Review {

void ShowList(int gstoryId);
void ShowOwnPage();  // the reader's profile and reviews

}  // namespace Review

namespace StoryReviewEditWidePopup {  // the form for a new review

// Opens the form on a screen in landscape format. `ratingNumber`: stars that the reader has chosen already.
// `written` is called with the number of stars after the review was sent.
void ShowPopup(int gstoryId, int ratingNumber, std::function<void(int ratingNumber)> written);

}  // namespace StoryReviewEditWidePopup

namespace StoreReviewManager {

// Asks the reader to rate the app in its store, unless they have agreed before or the server has turned this
// off. Ends when the reader has answered, or at once if there is nothing to ask.
Task<> RequestReview();

}  // namespace StoreReviewManager
