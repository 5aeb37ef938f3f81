// What the server tells of one reader: who she is, what she has written, her best stories, and what she
// likes. Each page has its own.
#pragma once

#include "shared/story/story_review_list_dao.h"

// A comment of hers, or one that she likes.
struct StoryReviewUserPageReviewDto : Json::Record {
    int uStoryReviewId = Optional("u_story_review_id");
    int mGstoryId = Optional("m_gstory_id");
    int ratingNumber = Optional("rating_number");
    int likeCount = Optional("like_count");
    std::string reviewTitle = Optional("review_title");
    std::string comment = Optional("comment");
    std::string editDate = Optional("edit_date");  // as it is shown
    int likeFlag = Optional("like_flag");          // 1: the user of this device likes it
    int spoilFlag = Optional("spoil_flag");
    int privateFlag = Optional("private_flag");    // 1: nobody else sees it
    int reportStatus = Optional("report_status");  // StoryReviewListDao::REPORT_STATUS_...
    std::string nickname = Optional("nickname");   // of its writer

    StoryReviewListDto Listed() const;
};

struct StoryReviewUserPageBestStoryDto : Json::Record {
    int mGstoryId = Optional("m_gstory_id");
    int rank = Optional("rank");  // 1 to 3
    std::string reviewTitle = Optional("review_title");
    std::string comment = Optional("comment");
    int spoilFlag = Optional("spoil_flag");
    int privateFlag = Optional("private_flag");
    int reportStatus = Optional("report_status");

    StoryReviewListDto Listed() const;
};

struct StoryReviewUserPageDao {
    static constexpr int SELF = 2;  // a page type: the user's own page

    // Adds what the reply brings: it leaves out what the page has. False where there was none.
    Task<bool> Using(Json::Object fields);

    std::string ImageFileName() const;  // the address of her icon, empty without one
    const StoryReviewUserPageBestStoryDto* GetBestStoryDto(int rank) const;  // null: none

    int pageType = 0;
    int mProfileImageId = 0;
    std::string imageFileName, nickname, introduction;
    int privateFlag = 0;  // 1: only she sees this page
    int totalLikeCount = 0, reviewCount = 0, readStoryCount = 0, readTitleCount = 0;
    std::string name;  // by which stories call her. Own page only, like the birthday
    int birthday = 0;  // 20010203
    int reviewListMaxPage = 0, likeListMaxPage = 0;
    std::vector<StoryReviewUserPageReviewDto> reviewList, likeList;  // a page of each
    std::vector<StoryReviewUserPageBestStoryDto> bestStoryList;
};
