// Reviews that the server recommends: a few for the home, and all of them for a popup.
#pragma once

#include "shared/home/search_comment_dao.h"

namespace HomeRecommendDao {

Task<> Using();                               // after a failure, the next call tries again
void Reset();                                 // makes the next Using load the reviews again
void UpdateBookmark(int gstoryId, int mark);  // changes a story's bookmark (1: set) in the loaded reviews

const std::vector<RecommendReviewListDto>& RecommendReviewHomeList();
std::string HeaderImageFileUrl();  // the popup's picture; may be empty

}  // namespace HomeRecommendDao

namespace HomeRecommendPopupDao {

Task<> Using();  // loads the popup's reviews, on each call
const std::vector<RecommendReviewListDto>& RecommendReviewPopupList();

}  // namespace HomeRecommendPopupDao
