// Reviews by readers for the search: the latest, and those that the server recommends.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct LatestReviewListDto : Json::Record {
    int StoryReviewId = Needed("u_story_review_id");
    int GstoryId = Needed("m_gstory_id");
    std::string ReviewTitle = Needed("review_title");
    std::string ReviewComment = Needed("review_comment");
    std::string EditDate = Needed("edit_date");
    int LikeCount = Needed("like_count");
    int RatingNumber = Needed("rating_number");  // 1 to 5 stars
    std::string StoryTitle = Needed("story_title");
    std::string StoryIconUrl = Needed("story_icon_url");
};

// A recommended review. The home's blocks of reviews also show these.
struct RecommendReviewListDto : Json::Record {
    int StoryReviewId = Needed("u_story_review_id");
    int GstoryId = Needed("m_gstory_id");
    int TitleId = Optional("m_title_id");
    std::string ReviewTitle = Needed("review_title");
    std::string ReviewComment = Needed("review_comment");
    int LikeCount = Needed("like_count");
    int RatingNumber = Needed("rating_number");
    std::string StoryTitle = Needed("story_title");
    std::string StoryIconUrl = Needed("story_icon_url");
    int ReviewGetType = Needed("review_get_type");  // why the server has chosen it; AddHistory sends it back
    int FavoriteFlag = Optional("favorite_flag");   // 1: the reader wants to read the story later
};

namespace SearchCommentDao {

inline constexpr int TAB_NEW = 1, TAB_RECOMMEND = 2;  // tabs of the page with reviews
inline constexpr int kLatestReviewGetType = 1;        // tells the server that a review is among the latest

Task<> Using();
void Reset();  // the next Using calls the server again

const std::vector<LatestReviewListDto>& LatestReviewList();
const std::vector<RecommendReviewListDto>& RecommendReviewList();

// Tells the server that the reader has opened a story from its review. Start it without waiting for it.
Task<> AddHistory(int gstoryId, int storyReviewId, int reviewGetType);

}  // namespace SearchCommentDao
