// What one coupon is good for.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

// A story that it can be used for.
struct CouponDetailDto : Json::Record {
    std::string name = Optional("name");
    int gstoryId = Optional("m_gstory_id");
    int titleId = Optional("m_title_id");
    int genreType = Optional("genre_type");
    std::string imageUrl = Optional("image_url");

    std::string ImgUrl() const;
};

// An event whose plays it makes cheaper.
struct ApplicableGachaSeriesDto : Json::Record {
    int gachaSeriesId = Optional("m_gacha_series_id");
    std::string bannerImage = Optional("banner_image");

    std::string BannerImagePath() const { return MasterDao::SetPathUrl(bannerImage); }
};

// What a beginner could read with their ticket.
struct BeginnerTicketDto : Json::Record {
    std::string storyName = Optional("name");  // of the story that they are reading
    int gstoryId = Optional("m_gstory_id");
    int titleId = Optional("title_id");
    std::string nextStoryName = Optional("next_story_name");  // of its next chapter
    int nextScenarioId = Optional("next_scenario_id");
    int limitHours = Optional("hours");  // until the ticket can't be used any more
    int limitMinutes = Optional("minutes");
    std::string imageUrl = Optional("image_url");
    std::vector<int> titleList = Nullable("title_list");  // for those who have begun none

    std::string ImgUrl() const;
    bool IsReading() const { return gstoryId > 0 && titleId > 0 && !storyName.empty(); }
    bool HasNext() const { return nextScenarioId != 0 && !nextStoryName.empty(); }

    // All titles that this run has heard of.
    static inline ReaderState<IdList> BeginnerTicketTitleList;
};

struct CouponDetail {
    enum GENRE_TYPE { MAIN = 1, SUB };

    std::vector<CouponDetailDto> stories;  // in the order of their release
    std::vector<ApplicableGachaSeriesDto> gachaSeries;
    std::optional<BeginnerTicketDto> ticket;

    std::vector<int> Titles() const;

    // What the reader doesn't own yet. Title 0: all.
    struct StoryList {
        std::vector<CouponDetailDto> stories;
        bool purchasedFlag = false;  // they own some
    };
    StoryList GetDtoList(int genre, int titleId, bool isAscending) const;
    GENRE_TYPE OpeningTab() const;  // the special stories, for a coupon that is good for nothing else

    // Empty where the server hasn't answered: the reader has been told why.
    static Task<CouponDetail> Using(int mGetItemId);
};
