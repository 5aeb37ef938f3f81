// The stories and events for which a coupon can be used.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

// A story for which the coupon can be used.
struct CouponDetailDto : Json::Record {
    std::string name = Optional("name");
    int gstoryId = Optional("m_gstory_id");
    int titleId = Optional("m_title_id");
    int genreType = Optional("genre_type");        // a CouponDetail::GENRE_TYPE
    std::string imageUrl = Optional("image_url");  // path of its picture

    std::string ImgUrl() const;
};

struct ApplicableGachaSeriesDto : Json::Record {
    int gachaSeriesId = Optional("m_gacha_series_id");
    std::string bannerImage = Optional("banner_image");

    std::string BannerImagePath() const { return MasterDao::SetPathUrl(bannerImage); }  // the banner's URL
};

// The reader's beginner's ticket: the time left to use it, and the story that they are reading, or suggested
// titles if there is none.
struct BeginnerTicketDto : Json::Record {
    std::string storyName = Optional("name");
    int gstoryId = Optional("m_gstory_id");
    int titleId = Optional("title_id");
    std::string nextStoryName = Optional("next_story_name");  // name of the reader's next chapter
    int nextScenarioId = Optional("next_scenario_id");
    int limitHours = Optional("hours");      // hours left to use the ticket
    int limitMinutes = Optional("minutes");  // minutes left, in addition to the hours
    std::string imageUrl = Optional("image_url");
    // Suggested titles for readers who haven't started a story.
    std::vector<int> titleList = Nullable("title_list");

    std::string ImgUrl() const;
    bool IsReading() const { return gstoryId > 0 && titleId > 0 && !storyName.empty(); }
    bool HasNextChapter() const { return nextScenarioId != 0 && !nextStoryName.empty(); }

    // Suggested titles from all replies since the app was started.
    static inline ReaderState<IdList> BeginnerTicketTitleList;
};

struct CouponDetail {
    enum GENRE_TYPE { MAIN = 1, SUB };  // main stories, special stories

    std::vector<CouponDetailDto> stories;  // in the order of release
    std::vector<ApplicableGachaSeriesDto> gachaSeries;
    std::optional<BeginnerTicketDto> ticket;  // the beginner's ticket, if the coupon is one

    std::vector<int> TitleIds() const;

    // The coupon's stories that the reader doesn't own yet.
    struct StoryList {
        std::vector<CouponDetailDto> stories;
        bool purchasedFlag = false;  // the reader owns at least one of the stories
    };
    // Returns the stories of this GENRE_TYPE and title; `titleId` 0: all titles. `isAscending`: the oldest
    // first.
    StoryList GetDtoList(int genre, int titleId, bool isAscending) const;
    GENRE_TYPE InitialTab() const;  // the tab to open first: SUB if there are only special stories

    // Loads the details of the coupon with this item ID. Empty if the call failed; the reader has been told.
    static Task<CouponDetail> Using(int mGetItemId);
};
