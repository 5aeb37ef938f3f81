/*
 * Checks the rules that turn a story's details into button labels, looks and tap actions and into
 * the waiting text, with no server or screen involved. Chapter, Story and Wait build small inputs
 * whose ids follow from the chapter number, so that an expected action shows which chapter and
 * which source it was taken from. Some tests run a table of cases, others change one
 * StoryDetailDao step by step. In the latter each check rests on the flags set above it, so blocks
 * can't be moved freely.
 */
#include <gmock/gmock.h>

#include "storydetail/rules/chapter_button.h"
#include "storydetail/rules/story_buttons.h"
#include "storydetail/rules/time_release.h"

using namespace StoryTap;

namespace {

// Wait uses kNow as the current time, so the others lie after, before or outside it. kLater is
// 26:03:04 after kNow, and its hour, 14, is the one that the text for a fixed time shows.
constexpr char kNow[] = "2024-05-01 12:00:00", kLater[] = "2024-05-02 14:03:04",
               kEarlier[] = "2024-05-01 11:00:00", kNever[] = "0000-00-00 00:00:00";

// Derives the ids from the number: chapter 3 has scenario 103 and exchange item 903. The story
// type 7 differs from the 1 in Wait and the 4 in StoryFacts, so the type in an expected Start
// tells where the rule took it from.
ChapterInfoDto Chapter(int number, int releaseType) {
    ChapterInfoDto chapter;
    chapter.chapterId = number;
    chapter.chapterNo = number;
    chapter.chapterName = "x";
    chapter.scenarioId = 100 + number;
    chapter.displayFlag = 1;
    chapter.releaseType = releaseType;
    chapter.point = 30;
    chapter.exchangeItemId = 900 + number;
    chapter.chapterStoryType = 7;
    return chapter;
}

// Fills both optional parts, because the tests write through gstoryInfo and continueInfo without
// checking them. The id 5 comes back in ExchangeStory{5}.
StoryDetailDao Story() {
    StoryDetailDao detail;
    detail.gstoryInfo.emplace().gstoryId = 5;
    detail.continueInfo.emplace();
    return detail;
}

// A template, as PlayLimitInfoDto and ChapterPlayLimitInfoDto share these field names but are
// separate types. The next chapter is 3 with scenario 103, whatever nowChapter is.
template <class Limit>
Limit Wait(int nowChapter, const char* next) {
    Limit limit;
    limit.firstScenarioId = 101;
    limit.nextReleaseTime = next;
    limit.nowTime = kNow;
    limit.nextChapterId = 3;
    limit.nextScenarioId = 103;
    limit.nowChapterNo = nowChapter;
    limit.nextChapterStoryType = 1;
    return limit;
}

TEST(ChapterButton, ShowsWhetherTheChapterIsFreeOrCostsPointsOrAVideo) {
    StoryDetailDao detail = Story();
    // Makes chapter 1 the one to continue with, which is why isNext is expected below for each
    // look but Locked.
    detail.continueInfo->continueChapterId = 1;
    const struct {
        int type;
        bool hasTicket;
        const char* label;
        ChapterLook look;
        StoryAction tap;
    } cases[] = {
        {0, false, "x", ChapterLook::Locked, Nothing{}},
        {0, true, "x\n(無料)", ChapterLook::Readable, Start{101, 7}},
        {1, false, "x\n(無料)", ChapterLook::Readable, Start{101, 7, 1}},
        {2, false, "x\n(30pt)", ChapterLook::ForPoints, Exchange{901}},
        {3, false, "x\n(購入済)", ChapterLook::Readable, Start{101, 7, 1}},
        {4, false, "x\n(動画で無料)", ChapterLook::Readable, WatchVideo{false, false, 901, 101, 7}},
        {5, false, "x\n(動画で無料)", ChapterLook::Readable, WatchVideo{true, true, 901, 101, 7}},
        {6, false, "x", ChapterLook::Plain, Nothing{}},
    };
    for (const auto& [type, hasTicket, label, look, tap] : cases) {
        ChapterInfoDto chapter = Chapter(1, type);
        // A locked chapter must hide its clear type: the 2 set here is expected back as 0 for the
        // first row and as 2 for the others.
        chapter.chapterClearType = 2;
        const ChapterButton button = MakeChapterButton(detail, chapter, hasTicket);
        EXPECT_EQ(button.label, label);
        EXPECT_EQ(button.look, look) << type;
        EXPECT_EQ(button.tapAction, tap) << type;
        EXPECT_EQ(button.isNext, look != ChapterLook::Locked) << type;
        EXPECT_EQ(button.clearType, look == ChapterLook::Locked ? 0 : 2) << type;
    }
}

TEST(ChapterButton, ShowsWhetherTheChapterIsReleasedYet) {
    StoryDetailDao whole = Story(), single = Story();
    single.chapterPlayLimitInfo = Wait<ChapterPlayLimitInfoDto>(3, kLater);
    // Chapter 2 lies before the current chapter 3. This list is what lets it be restarted in the
    // story with chapterPlayLimitInfo, while the same chapter stays locked in the other.
    single.chapterPlayLimitInfo->rereadableChapterIdList = {2};
    // A release time equal to the current time counts as released. Chapter 3 with type 3 starts
    // even before its time, as it is bought. For chapter 1, kNever leads to Start, but an empty
    // time leads to Restart as a later one does.
    const struct {
        const char* next;
        int number, type;
        ChapterLook look;
        StoryAction tap;        // the action if the story has playLimitInfo
        StoryAction singleTap;  // the action if it has chapterPlayLimitInfo
    } cases[] = {
        {kLater, 1, 1, ChapterLook::Readable, Restart{101, 0}, Restart{101, 1}},
        {kNever, 1, 1, ChapterLook::Readable, Start{101, 1}, Start{101, 1}},
        {kLater, 3, 1, ChapterLook::ForPoints, ReleaseEarly{3, 1}, ReleaseEarly{3, 1}},
        {kLater, 3, 3, ChapterLook::Readable, Start{103, 1}, Start{103, 1}},
        {kEarlier, 3, 1, ChapterLook::Readable, Start{103, 1}, Start{103, 1}},
        {kNow, 3, 1, ChapterLook::Readable, Start{103, 1}, Start{103, 1}},
        {"", 1, 1, ChapterLook::Readable, Restart{101, 0}, Restart{101, 1}},
        {kLater, 2, 1, ChapterLook::Locked, Nothing{}, Restart{102, 2}},
        {kLater, 4, 3, ChapterLook::Locked, Nothing{}, Start{104, 7}},
        {kLater, 5, 1, ChapterLook::Locked, Nothing{}, Nothing{}},
    };
    for (const auto& [next, number, type, look, tap, singleTap] : cases) {
        SCOPED_TRACE(fmt::format("chapter {} at {}", number, next));
        whole.playLimitInfo = Wait<PlayLimitInfoDto>(3, next);
        // Replaces only the time, because a new object from Wait would lose the list of chapters
        // that can be read again.
        single.chapterPlayLimitInfo->nextReleaseTime = next;
        const ChapterButton button = MakeChapterButton(whole, Chapter(number, type), false);
        EXPECT_EQ(button.look, look);
        EXPECT_EQ(button.tapAction, tap);
        EXPECT_EQ(MakeChapterButton(single, Chapter(number, type), false).tapAction, singleTap);
    }
    // The last row left the story waiting until kLater with chapter 5 locked, so ownership alone
    // makes the same chapter start now.
    whole.swPossessionStatus = StoryDetailDao::SW_POSSESSION_STATUS::POSSESSION;
    EXPECT_EQ(MakeChapterButton(whole, Chapter(5, 1), false).tapAction, StoryAction(Start{105, 7, 5}))
        << "a story that the reader owns has no waiting time";
}

TEST(ChapterButton, RecognisesChaptersThatTheReaderHasReadBefore) {
    StoryDetailDao detail = Story();
    // The chapters need a sortNo as well as an id, and both run from 1 to 5 here. Chapter sets no
    // sortNo itself.
    for (int number = 1; number <= 5; ++number)
        detail.chapterInfoList.emplace_back(Chapter(number, 1)).sortNo = std::to_string(number);
    detail.continueInfo->scenarioStatusChapterId = 4;
    detail.continueInfo->continueChapterId = 4;
    EXPECT_FALSE(IsReadAgain(detail, 2)) << "only for stories that the reader owns";
    detail.swPossessionStatus = StoryDetailDao::SW_POSSESSION_STATUS::POSSESSION;
    const auto readAgain = [&] {
        std::vector<int> chapters;
        // Starts at 0, an id that no chapter has, to show that an unknown chapter doesn't count as
        // read.
        for (int id = 0; id <= 5; ++id)
            if (IsReadAgain(detail, id)) chapters.push_back(id);
        return chapters;
    };
    EXPECT_THAT(readAgain(), testing::ElementsAre(2, 3));
    // The reader has gone back to chapter 2 after reaching chapter 4. Chapter 4 itself now counts
    // as read before, whereas it didn't while it was the one to continue with.
    detail.continueInfo->continueChapterId = 2;
    EXPECT_THAT(readAgain(), testing::ElementsAre(2, 3, 4));
}

TEST(StoryButtons, ShowWhetherAStoryCanBeBoughtOrRead) {
    MGstoryDto story;
    const StoryFacts facts{story, false, 4};
    StoryDetailDao detail = Story();
    // Two chapters are free and the third costs points, which gives the "2話分" in the label below.
    detail.chapterInfoList = {Chapter(1, 1), Chapter(2, 1), Chapter(3, 2)};
    // Refers into detail, so gstoryInfo must not be emplaced again while info is in use.
    GStoryInfoDto& info = *detail.gstoryInfo;
    EXPECT_FALSE(MakeMainButton(detail, facts)) << "neither for sale nor owned";
    EXPECT_FALSE(MakeReadButton(detail, facts));

    info.storyExchangeFlag = info.trialStoryFlag = 1;
    info.point = 350;
    EXPECT_EQ(MakeMainButton(detail, facts)->label, "350pt で購入");
    EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(ExchangeStory{5}));
    EXPECT_EQ(MakeReadButton(detail, facts)->label, "2話分を無料で読む");
    EXPECT_EQ(MakeReadButton(detail, facts)->tapAction, StoryAction(Start{101, 7}));
    detail.continueInfo->continueScenarioId = 112;  // a scenario in the middle of the second chapter
    detail.continueInfo->continueChapterId = 2;
    EXPECT_EQ(MakeReadButton(detail, facts)->tapAction, StoryAction(Start{112, 7}));
    // The last fact decides between the first chapter and the stored position: true leads to
    // scenario 101 although the reader stopped at 112, false keeps 112.
    EXPECT_EQ(MakeReadButton(detail, {story, true, 4, true})->tapAction, StoryAction(Start{101, 7}));
    EXPECT_EQ(MakeReadButton(detail, {story, true, 4, false})->tapAction, StoryAction(Start{112, 7}));
    detail.continueInfo->continueChapterId = 3;
    EXPECT_EQ(MakeReadButton(detail, facts)->tapAction, StoryAction(Start{101, 7}))
        << "the reader's own chapter costs 30pt";
    // Clears the reading position, which the check for a story without a chapter to continue with
    // needs further down.
    detail.continueInfo.emplace();
    info.saleBeforePoint = 350;
    EXPECT_EQ(MakeMainButton(detail, facts)->saleBeforePoint, 0) << "no sale without a discount";
    info.saleBeforePoint = 500;
    EXPECT_EQ(MakeMainButton(detail, facts)->saleBeforePoint, 500);

    // From here on the read button is gone, and the main button opens the story instead of selling
    // it.
    info.storyExCompFlag = 1;
    EXPECT_FALSE(MakeReadButton(detail, facts));
    EXPECT_EQ(MakeMainButton(detail, facts)->label, "初めから読む");
    EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(Nothing{}))
        << "there is no chapter to continue with";
    detail.continueInfo->continueScenarioId = 102;
    detail.continueInfo->continueChapterId = 2;
    EXPECT_EQ(MakeMainButton(detail, facts)->label, "xから読む");
    // The type 4 comes from the facts, not from the chapter, whose type is 7.
    EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(Start{102, 4}));

    // A bundle brings the read button back, now as the way to the bundle.
    detail.storyBundleInfo.emplace().bundleId = 8;
    EXPECT_EQ(MakeReadButton(detail, facts)->tapAction, StoryAction(OpenBundle{8}));

    detail.playLimitInfo = Wait<PlayLimitInfoDto>(3, kLater);
    EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(ReleaseEarly{3, 1}));
    // An empty release time counts as released for the main button, just like one that has passed.
    for (const char* opened : {kEarlier, ""}) {
        detail.playLimitInfo = Wait<PlayLimitInfoDto>(3, opened);
        EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(Start{103, 1}));
    }
    // With kNever the button goes to the limit's first scenario, 101, instead of its next one,
    // 103.
    detail.playLimitInfo = Wait<PlayLimitInfoDto>(3, kNever);
    EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(Start{101, 1}));
    detail.playLimitInfo = Wait<PlayLimitInfoDto>(3, kLater);
    detail.chapterInfoList.back() = Chapter(3, 3);
    EXPECT_EQ(MakeMainButton(detail, facts)->tapAction, StoryAction(Start{103, 1}))
        << "the reader has bought the chapter";
    // Although the release time is still ahead, no waiting text appears, because chapter 3 was
    // replaced by a bought one above.
    EXPECT_EQ(RemainingText(detail, std::chrono::seconds(0)), "");
}

// A button that is labelled as free leads to a free chapter or a video, whatever else is for sale.
TEST(StoryButtons, LabelledAsFreeNeverOpenAPaidChapter) {
    using enum ChapterInfoDto::RELEASE_TYPE;
    // Uses the same sums as Chapter, so video(2) expects item 902 and scenario 102.
    const auto video = [](int chapter) { return WatchVideo{true, true, 900 + chapter, 100 + chapter, 7}; };
    constexpr int kFree = CHAPTER_RELEASE_TYPE_FREE, kSold = CHAPTER_RELEASE_TYPE_EXCHANGE,
                  kVideo = CHAPTER_RELEASE_TYPE_REWARD_CHAPTER;
    // With allFree 2, a reader who stopped in a sold chapter is led to the video chapter, and to
    // nothing if all are sold. With 0, videos aren't offered: the button falls back to a free
    // chapter or does nothing.
    const struct {
        int allFree;
        std::vector<int> chapters;
        int stoppedIn;
        StoryAction tap;
    } cases[] = {
        {2, {kVideo, kVideo}, 0, video(1)},  {2, {kVideo, kVideo}, 2, video(2)},
        {2, {kFree, kVideo}, 2, video(2)},   {2, {kFree, kVideo}, 1, Start{112, 7}},
        {2, {kSold, kVideo}, 1, video(2)},   {2, {kSold, kSold}, 1, Nothing{}},
        {0, {kVideo, kVideo}, 1, Nothing{}}, {0, {kFree, kVideo}, 2, Start{101, 7}},
    };
    for (const auto& [allFree, chapters, stoppedIn, tap] : cases) {
        MGstoryDto story;
        story.allStoryFreeFlag = allFree;
        StoryDetailDao detail = Story();
        detail.gstoryInfo->storyExchangeFlag = detail.gstoryInfo->trialStoryFlag = 1;
        // The size is read before the chapter is added, so the numbers run from 1.
        for (const int type : chapters)
            detail.chapterInfoList.push_back(
                Chapter(static_cast<int>(detail.chapterInfoList.size()) + 1, type));
        detail.continueInfo->continueChapterId = stoppedIn;
        // Stored in each case, but expected only where the reader stopped in a free chapter.
        detail.continueInfo->continueScenarioId = 112;
        EXPECT_EQ(MakeReadButton(detail, {story})->tapAction, tap)
            << fmt::format("{}: {}, stopped in {}", allFree, fmt::join(chapters, ","), stoppedIn);
    }
}

TEST(StoryButtons, ShowHowLongTheReaderHasToWait) {
    StoryDetailDao detail = Story();
    EXPECT_EQ(RemainingText(detail, std::chrono::seconds(0)), "");
    detail.playLimitInfo = Wait<PlayLimitInfoDto>(3, kLater);
    // The time comes from the argument, not from kLater, and hours aren't turned into days. A
    // negative rest is shown as zero.
    EXPECT_EQ(RemainingText(detail, std::chrono::hours(26)), "[0e1438]あと26:00:00[-]");
    EXPECT_EQ(RemainingText(detail, std::chrono::seconds(-1)), "[0e1438]あと00:00:00[-]");
    detail.playLimitInfo = Wait<PlayLimitInfoDto>(3, kEarlier);
    EXPECT_EQ(RemainingText(detail, std::chrono::seconds(0)), "[0e1438]今スグ読めます！[-]");
    // Removes the other limit, so that the text can only come from chapterPlayLimitInfo. With a
    // fixed time it names the hour of release, 14 from 14:03:04, and ignores the remaining time.
    detail.playLimitInfo.reset();
    detail.chapterPlayLimitInfo = Wait<ChapterPlayLimitInfoDto>(3, kLater);
    detail.chapterPlayLimitInfo->limitType = ChapterPlayLimitInfoDto::LIMIT_TYPE_FIXED_TIME;
    EXPECT_EQ(RemainingText(detail, std::chrono::seconds(0)), "[0e1438]14時に制限時間が回復");
}

}  // namespace
