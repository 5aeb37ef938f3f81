// What others may open of what readers say: the comments on a story, over its popup; readers' pages; the form
// for one after a chapter; and the question for a rating in the store.
#pragma once

#include "review/store/store_review_manager.h"
#include "shared/story/story_review_list_dao.h"

namespace Review {
void ShowList(int gstoryId);
void ShowReader(int reviewId, std::function<void()> closed = {});  // the page of its writer
void ShowOwnPage();
}  // namespace Review

namespace StoryReviewEditWidePopup {
// For a scene that lies on its side. `written` gets the stars that the comment went out with.
void ShowPopup(int gstoryId, int ratingNumber, std::function<void(int ratingNumber)> written);
}  // namespace StoryReviewEditWidePopup
