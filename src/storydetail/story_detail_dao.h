// What the server says of one story: its chapters, and each way to open them. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"
#include "shared/story/story_review_list_dao.h"
#include "storydetail/data/chapters.h"
#include "storydetail/data/story_info.h"

struct StoryDetailDao;
using StoryDetailRef = std::shared_ptr<const StoryDetailDao>;

struct StoryDetailDao {
    static constexpr int GENRE_TYPE_MAIN = 1;
    static constexpr int GENRE_TYPE_SPECIAL = 2;
    static constexpr int GENRE_TYPE_HIDDEN = 3;

    // A story that opens chapter by chapter, and that the reader can keep.
    enum class SW_POSSESSION_STATUS { EXCLUDED, NOT_POSSESSED, POSSESSION };

    // Loads a story. Null without success: the reader has been told why. A reply that can't be read leads
    // back to the top scene.
    static Task<StoryDetailRef> Using(int gstoryId);
    // Of the popup in front, for what opens from there. Blank without one.
    static const StoryDetailDao& Data();

    std::optional<GStoryInfoDto> gstoryInfo;
    std::vector<std::string> gstoryImageList;  // file names
    std::vector<GStoryChartListDto> gstoryChartList;
    std::string appealText;
    SW_POSSESSION_STATUS swPossessionStatus{};
    std::optional<SpecialItemInfoDto> specialItemInfo;
    std::vector<AlbumInfoDto> albumInfoList;
    std::vector<ChapterInfoDto> chapterInfoList;  // as the reply has them
    std::optional<ContinueInfoDto> continueInfo;
    std::optional<PlayLimitInfoDto> playLimitInfo;
    std::optional<ChapterPlayLimitInfoDto> chapterPlayLimitInfo;
    int choiceStoryMultiEndFlag = 0;  // 1: a story of choices with several endings
    std::optional<StoryBundleInfoDto> storyBundleInfo;
    std::vector<CouponInfoDto> couponInfoList;
    int couponSwFlag = 0;
    std::vector<MultiendInfoDto> multiendInfoList;
    std::vector<StoryReviewListDto> reviewList;
    int reviewTotalNumber = 0;
    int bestStoryRank = 0;  // among the reader's three best ones; 0 when it isn't
    std::optional<GiftInfoDto> giftInfo;

    const ChapterInfoDto* GetChapterInfoDto(int chapterId) const;  // null, here and below, when there is none
    int KindOf(int scenarioId) const;                              // its chapter's; 0 when there is none

    // How the chapters are released over time; the story's own way counts first.
    const TimeReleaseDto* TimeRelease() const;
    int ContinueChapterId() const { return continueInfo ? continueInfo->continueChapterId : 0; }

    bool Read(const Json::Value& data);  // false where the story or its chapters don't fit
};
