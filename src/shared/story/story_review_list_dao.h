// What readers have written about one story, a page at a time, with the reader's own review of it.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// What a reader has written about a story.
struct StoryReviewListDto : Json::Record {
    int imageId = Needed("image_id");  // the writer's icon
    std::string nickname = Needed("nickname");
    int reviewId = Needed("u_review_id");
    int likeFlag = Needed("like_flag");      // 1: the reader likes it
    int reportFlag = Needed("report_flag");  // 1: the reader has reported it
    int likeCount = Needed("total_like_count");
    int spoilFlag = Needed("spoil_flag");        // 1: tells too much
    int reportStatus = Needed("report_status");  // StoryReviewListDao::REPORT_STATUS_...
    int ratingNumber = Needed("rating_number");  // 1 to 5 stars
    std::string editDate = Needed("edit_date");  // as it is shown
    std::string reviewTitle = Needed("review_title");
    std::string comment = Needed("comment");
    int profilePrivateFlag = Needed("profile_private_flag");  // 1: the writer has no page
    int pickupFlag = Needed("pickup_flag");                   // 1: the editors recommend it
};

// The reader's own one, and the right to write it. What is missing counts as 0 or "".
struct OwnReviewDto : Json::Record {
    int reportStatus = Optional("report_status");
    int storyClearFlag = Optional("story_clear_flag");  // 1: the reader has finished the story
    std::string nickname = Optional("nickname");
    int imageId = Optional("image_id");
    int ratingNumber = Optional("rating_number");
    std::string reviewTitle = Optional("review_title");
    std::string comment = Optional("comment");
    std::string introduction = Optional("introduction");
    int spoilFlag = Optional("spoil_flag");
    int privateFlag = Optional("private_flag");  // 1: nobody else sees it
    int profilePrivateFlag = Optional("profile_private_flag");
};

namespace StoryReviewListDao {

inline constexpr int REPORT_STATUS_POSTING = 1;
inline constexpr int REPORT_STATUS_JUDGE = 2;  // somebody has reported it: it is being looked at
inline constexpr int REPORT_STATUS_REJECT = 3;

// Once, until Reset. While it runs, and when it fails, everything below is empty.
Task<> Using(int gstoryId, int sortType, int page);
void Reset();
bool IsDone();  // the last one has had its reply

const std::vector<StoryReviewListDto>& ReviewList();
int MaxPage();
const OwnReviewDto& OwnReviewDic();

}  // namespace StoryReviewListDao
