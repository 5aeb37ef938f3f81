// Reviews that the server recommends: a few for the home, and all for the popup behind them.
#pragma once

#include "shared/home/search_comment_dao.h"

namespace HomeRecommendDao {

Task<> Using();                             // once in a run; after a failure the next home asks again
void Reset();                               // the next Using asks anew: the popup has shown newer ones
void TakeFavorite(int gstoryId, int mark);  // in the reviews that are here

const std::vector<RecommendReviewListDto>& RecommendReviewHomeList();
std::string HeaderImageFileUrl();  // of the popup; empty where there is none

}  // namespace HomeRecommendDao

namespace HomeRecommendPopupDao {

Task<> Using();  // each time
const std::vector<RecommendReviewListDto>& RecommendReviewPopupList();

}  // namespace HomeRecommendPopupDao
