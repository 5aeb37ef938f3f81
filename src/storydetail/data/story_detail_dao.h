// What the server last said of one story: StoryDetailDao::Data().chapterInfoList. It stays until the next
// load, also for the screens that open from the popup. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "storydetail/data/chapters.h"
#include "storydetail/data/story_info.h"

// A reply may leave these out. They stay as they were then, even those of another story.
struct StoryOpinions {
    std::vector<StoryReviewListDto> reviewList;
    int reviewTotalNumber = 0;
    int bestStoryRank = 0;  // among the reader's three best ones; 0 when it isn't
    std::optional<GiftInfoDto> giftInfo;
};

struct StoryDetailDao : StoryOpinions {
    static constexpr int GENRE_TYPE_MAIN = 1;
    static constexpr int GENRE_TYPE_SPECIAL = 2;
    static constexpr int GENRE_TYPE_HIDDEN = 3;

    // A story that opens chapter by chapter, and that the reader can keep.
    enum class SW_POSSESSION_STATUS { EXCLUDED, NOT_POSSESSED, POSSESSION };

    // Loads a story; one at a time. Without success there is no `gstoryInfo` afterwards, and the reader has
    // been told why. A reply that can't be read leads back to the top scene.
    static Task<> Using(int gstoryId);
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

    const ChapterInfoDto* GetChapterInfoDto(int chapterId) const;  // null, here and below, when there is none
    const CouponInfoDto* GetCouponInfoDto(int itemId) const;

    // How the chapters are released over time; the story's own way counts first.
    const TimeReleaseDto* TimeRelease() const;
    int ContinueChapterId() const { return continueInfo ? continueInfo->continueChapterId : 0; }

private:
    bool Read(const Json::Value& data);
};
