// Reviews of a story, one page at a time, and the reader's own review.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct StoryReviewListDto : Json::Record {
    int imageId = Needed("image_id");  // the writer's icon
    std::string nickname = Needed("nickname");
    int reviewId = Needed("u_review_id");
    int likeFlag = Needed("like_flag");      // 1: the reader likes it
    int reportFlag = Needed("report_flag");  // 1: the reader has reported it
    int likeCount = Needed("total_like_count");
    int spoilFlag = Needed("spoil_flag");
    // Whether it is visible, being checked or hidden: a REPORT_STATUS_...
    int reportStatus = Needed("report_status");
    int ratingNumber = Needed("rating_number");  // 1 to 5 stars
    std::string editDate = Needed("edit_date");  // formatted by the server
    std::string reviewTitle = Needed("review_title");
    std::string comment = Needed("comment");
    int profilePrivateFlag = Needed("profile_private_flag");  // 1: the writer's page is private
    int pickupFlag = Needed("pickup_flag");                   // 1: the editors recommend it
};

// The reader's own review, and whether they may write one. Missing fields are 0 or empty.
struct OwnReviewDto : Json::Record {
    // Whether it is visible: a REPORT_STATUS_...; 0: no review yet.
    int reportStatus = Optional("report_status");
    int storyClearFlag = Optional("story_clear_flag");  // 1: the reader has finished the story
    std::string nickname = Optional("nickname");
    int imageId = Optional("image_id");  // the reader's icon
    int ratingNumber = Optional("rating_number");
    std::string reviewTitle = Optional("review_title");
    std::string comment = Optional("comment");
    std::string introduction = Optional("introduction");  // the reader's text about themselves
    int spoilFlag = Optional("spoil_flag");
    int privateFlag = Optional("private_flag");                 // 1: only the reader can see it
    int profilePrivateFlag = Optional("profile_private_flag");  // 1: the reader's page is private
};

namespace StoryReviewListDao {

inline constexpr int REPORT_STATUS_POSTING = 1;  // visible to all readers
inline constexpr int REPORT_STATUS_JUDGE = 2;    // a reader has reported it, and it is being checked
inline constexpr int REPORT_STATUS_REJECT = 3;   // hidden after the check

// Loads a page of reviews. Does nothing if a page is already loaded, so call Reset before you load another
// one. `sortType`: 0 for the newest first, 1 for the most liked first. While a page loads, or if that fails,
// the functions below return empty values.
Task<> Using(int gstoryId, int sortType, int page);
void Reset();   // lets the next Using load a page
bool IsDone();  // true once a page of reviews is loaded

const std::vector<StoryReviewListDto>& ReviewList();
int MaxPage();
const OwnReviewDto& OwnReviewDic();  // the reader's own review; reportStatus is 0 if there is none

}  // namespace StoryReviewListDao
