// The data of a reader's page: profile, comments, best stories and liked comments. Each open page has its own
// object.
#pragma once

#include "shared/story/story_review_list_dao.h"

// A comment that the reader has written or likes.
struct StoryReviewUserPageReviewDto : Json::Record {
    int uStoryReviewId = Optional("u_story_review_id");
    int mGstoryId = Optional("m_gstory_id");
    int ratingNumber = Optional("rating_number");  // stars, from 1 to 5
    int likeCount = Optional("like_count");
    std::string reviewTitle = Optional("review_title");
    std::string comment = Optional("comment");
    std::string editDate = Optional("edit_date");  // formatted for display
    int likeFlag = Optional("like_flag");          // 1: the user of this app likes it
    int spoilFlag = Optional("spoil_flag");
    int privateFlag = Optional("private_flag");
    // Whether the comment is visible, being checked or hidden: a StoryReviewListDao::REPORT_STATUS_...
    int reportStatus = Optional("report_status");
    std::string nickname = Optional("nickname");  // name of the comment's writer

    StoryReviewListDto ToListEntry() const;
};

// One of the reader's three favourite stories, and their comment on it.
struct StoryReviewUserPageBestStoryDto : Json::Record {
    int mGstoryId = Optional("m_gstory_id");
    int rank = Optional("rank");  // 1 to 3
    std::string reviewTitle = Optional("review_title");
    std::string comment = Optional("comment");
    int spoilFlag = Optional("spoil_flag");
    int privateFlag = Optional("private_flag");
    int reportStatus = Optional("report_status");

    StoryReviewListDto ToListEntry() const;
};

struct StoryReviewUserPageDao {
    static constexpr int SELF = 2;  // page type of the user's own page

    // Loads the page. Fields that the reply omits keep their values. False if the call failed.
    Task<bool> Using(Json::Object fields);

    std::string ImageFileName() const;  // URL of the reader's icon; empty if there is none
    const StoryReviewUserPageBestStoryDto* GetBestStoryDto(int rank) const;  // null if no story has this rank

    int pageType = 0;  // whose page it is; SELF: the user's own
    int mProfileImageId = 0;
    std::string imageFileName, nickname, introduction;
    int privateFlag = 0;
    // totalLikeCount: likes that the reader's comments have received.
    int totalLikeCount = 0, reviewCount = 0, readStoryCount = 0, readTitleCount = 0;
    std::string name;  // the name that stories use; only on the user's own page
    int birthday = 0;  // such as 20010203; only on the user's own page
    int reviewListMaxPage = 0, likeListMaxPage = 0;
    std::vector<StoryReviewUserPageReviewDto> reviewList, likeList;  // one page of each list
    std::vector<StoryReviewUserPageBestStoryDto> bestStoryList;
};
