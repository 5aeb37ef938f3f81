// The server's data about a story: its chapters, and the ways to open them. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "shared/story/story_review_list_dao.h"
#include "storydetail/data/chapters.h"
#include "storydetail/data/story_info.h"

struct StoryDetailDao;
using StoryDetailRef = std::shared_ptr<const StoryDetailDao>;

struct StoryDetailDao {
    // Values of GStoryInfoDto::genreType.
    static constexpr int GENRE_TYPE_MAIN = 1;
    static constexpr int GENRE_TYPE_SPECIAL = 2;
    static constexpr int GENRE_TYPE_HIDDEN = 3;

    // Whether the reader owns a story whose chapters open over time. EXCLUDED: the story can't be owned.
    enum class SW_POSSESSION_STATUS { EXCLUDED, NOT_POSSESSED, POSSESSION };

    // Loads a story. Returns null after a failure, which is shown to the reader. An invalid reply leads back
    // to the title screen.
    static Task<StoryDetailRef> Using(int gstoryId);
    // The story of the popup on top; empty if none is open.
    static const StoryDetailDao& Data();

    std::optional<GStoryInfoDto> gstoryInfo;
    std::vector<std::string> gstoryImageList;  // file names of the story's pictures
    std::vector<GStoryChartListDto> gstoryChartList;
    std::string appealText;  // a line that advertises the story; may be empty
    SW_POSSESSION_STATUS swPossessionStatus{};
    std::optional<SpecialItemInfoDto> specialItemInfo;
    std::vector<AlbumInfoDto> albumInfoList;
    std::vector<ChapterInfoDto> chapterInfoList;  // in the order of the reply
    std::optional<ContinueInfoDto> continueInfo;
    std::optional<PlayLimitInfoDto> playLimitInfo;
    std::optional<ChapterPlayLimitInfoDto> chapterPlayLimitInfo;
    int choiceStoryMultiEndFlag = 0;  // 1: a story of choices with several endings
    std::optional<StoryBundleInfoDto> storyBundleInfo;
    std::vector<CouponInfoDto> couponInfoList;
    int couponSwFlag = 0;  // 1: coupons are valid for this story
    std::vector<MultiendInfoDto> multiendInfoList;
    std::vector<StoryReviewListDto> reviewList;  // some of the story's reviews
    int reviewTotalNumber = 0;                   // number of all reviews
    int bestStoryRank = 0;                       // rank among the reader's three favourites; 0 for none
    std::optional<GiftInfoDto> giftInfo;  // for the button that gives the story to a friend; null: no button

    const ChapterInfoDto* GetChapterInfoDto(int chapterId) const;  // null if there is none
    int StoryTypeOf(int scenarioId) const;  // 1: a chat; 2: a comic; 0: text or unknown

    // Returns the waiting times between the chapters. Null if the chapters don't open over time.
    const TimeReleaseDto* TimeRelease() const;
    int ContinueChapterId() const { return continueInfo ? continueInfo->continueChapterId : 0; }

    bool Read(const Json::Value& data);  // reads a reply; false if the story or its chapters are invalid
};
