/*
 * Chooses the label and action of the two buttons for a whole story, and the text about the
 * waiting time. MakeMainButton and MakeReadButton test the kinds of story in a fixed order, and
 * the first match decides. Timed stories get their action from GoOnOverTime and have no second
 * button. For other stories, the second button leads to a bundle or to free chapters, where
 * ReadFree picks the chapter and may borrow the action of that chapter's own button. Both
 * functions need detail.gstoryInfo to be set once they get as far as using it.
 */
#include "storydetail/rules/story_buttons.h"

#include "shared/story/row_buttons.h"
#include "shell/texts/message.h"
#include "storydetail/rules/chapter_button.h"
#include "storydetail/rules/time_release.h"

namespace {

// A playLimitInfo outweighs the chapter limit's own type. Without either, the wait counts as
// AFTER_TIME.
int LimitType(const StoryDetailDao& detail) {
    const auto& limit = detail.chapterPlayLimitInfo;
    return detail.playLimitInfo || !limit ? ChapterPlayLimitInfoDto::LIMIT_TYPE_AFTER_TIME : limit->limitType;
}

std::string GoOnLabel(const StoryDetailDao& detail, const char* otherwise) {
    const ChapterInfoDto* next = detail.GetChapterInfoDto(detail.ContinueChapterId());
    return next ? fmt::format(Message::ReadMore, next->chapterName) : otherwise;
}

// Starts the next chapter if it is open, or offers to open it early. Without a waiting time, or if the reader
// owns the story, starts the story from the beginning.
StoryAction GoOnOverTime(const StoryDetailDao& detail) {
    const TimeReleaseDto& release = *detail.TimeRelease();
    const auto left = TimeRelease::TimeLeft(release);
    // No value means no usable waiting time, which differs from 0 seconds, where the next chapter
    // is open.
    if (!left) return StoryTap::Start{release.firstScenarioId, release.nextChapterStoryType};
    if (IsReleasedOverTime(detail)) {
        // A bought chapter opens even while time is left, so this must come before the offer to
        // open it early.
        if (left->count() <= 0 || IsNextBought(detail))
            return StoryTap::Start{release.nextScenarioId, release.nextChapterStoryType};
        if (LimitType(detail) == ChapterPlayLimitInfoDto::LIMIT_TYPE_AFTER_TIME ||
            LimitType(detail) == ChapterPlayLimitInfoDto::LIMIT_TYPE_FIXED_TIME)
            return StoryTap::ReleaseEarly{release.nextChapterId, release.nextChapterStoryType};
    }
    // Reached by owners, and by readers who must wait under another limit type, for which no early
    // opening is offered.
    return StoryTap::Restart{release.firstScenarioId, detail.playLimitInfo ? 0 : release.nextChapterId};
}

MainButton OwnStoryButton(const StoryDetailDao& detail, const StoryFacts& facts) {
    const int scenario = detail.continueInfo ? detail.continueInfo->continueScenarioId : 0;
    MainButton button{{GoOnLabel(detail, Message::ReadFromFirst)}};
    // Without a scenario to continue, the button keeps its default action.
    if (scenario != 0) button.tapAction = StoryTap::Start{scenario, facts.continueChapterStoryType};
    return button;
}

MainButton SaleButton(const StoryDetailDao& detail) {
    const GStoryInfoDto& info = *detail.gstoryInfo;
    MainButton button{
        {fmt::format(Message::PurchaseStory, info.point), StoryTap::ExchangeStory{info.gstoryId}}};
    // Example: a price of 200 that was 300 shows both numbers. If both are 200, there is no sale
    // to show, but the coupon balloon stays away too, because it needs a saleBeforePoint of
    // exactly 0.
    if (info.saleBeforePoint > info.point) {
        button.saleBeforePoint = info.saleBeforePoint;
        button.salePoint = info.point;
    }
    if (info.saleBeforePoint == 0 && !detail.couponInfoList.empty())
        button.balloonText = Message::CouponStoryBalloon;
    return button;
}

// Continues with the reader's chapter if it is free, or else starts the first free chapter. With a ticket,
// the button above a list of chapters always starts the first chapter. Chapters that a video opens only count
// as free if the whole story is free.
StoryAction ReadFree(const StoryDetailDao& detail, const StoryFacts& facts) {
    const auto isFree = [&facts](const ChapterInfoDto& chapter) {
        return facts.hasTicket || chapter.IsOpen() ||
               (facts.story.AreAllChaptersFree() && chapter.OpensForVideo());
    };
    const ChapterInfoDto* last = detail.GetChapterInfoDto(detail.ContinueChapterId());
    // With a ticket and a visible list of chapters, the reader's place is ignored, and the search
    // below decides.
    const bool goesOn = last && isFree(*last) && !(facts.hasTicket && facts.showsChapters);
    // Hidden chapters are skipped here, whereas the chapter to continue with isn't checked for
    // displayFlag.
    const auto first = std::ranges::find_if(detail.chapterInfoList, [&isFree](const ChapterInfoDto& chapter) {
        return chapter.displayFlag != 0 && isFree(chapter);
    });
    if (!goesOn && first == detail.chapterInfoList.end()) return StoryTap::Nothing{};
    const ChapterInfoDto& next = goesOn ? *last : *first;
    // Reuses the chapter button's action, so that a video chapter behaves the same from both
    // buttons. Timed stories don't get here, and passing false is right because the ticket case is
    // excluded.
    if (!facts.hasTicket && next.OpensForVideo()) return MakeChapterButton(detail, next, false).tapAction;
    // Continuing uses the saved scenario, which may lie inside the chapter; a fresh start uses the
    // chapter's own scenario.
    return StoryTap::Start{goesOn ? detail.continueInfo->continueScenarioId : next.scenarioId,
                           next.chapterStoryType};
}

std::string FreeLabel(const StoryDetailDao& detail, const StoryFacts& facts) {
    if (facts.hasTicket) return Message::ReadUnlimited;
    if (facts.story.AreAllChaptersFree()) return Message::ReadAllFree;
    const auto isFree = [](const ChapterInfoDto& chapter) {
        return chapter.displayFlag != 0 && chapter.releaseType == ChapterInfoDto::CHAPTER_RELEASE_TYPE_FREE;
    };
    // Counts only displayed chapters of type FREE. With 3 free, 2 for a video and 5 for points,
    // the label says 3.
    return fmt::format(Message::ReadFreeChapterCount, std::ranges::count_if(detail.chapterInfoList, isFree));
}

}  // namespace

std::optional<MainButton> MakeMainButton(const StoryDetailDao& detail, const StoryFacts& facts) {
    const GStoryInfoDto& info = *detail.gstoryInfo;
    // The order decides for stories that match several tests: a timed story that the reader owns
    // still goes through GoOnOverTime, not OwnStoryButton.
    if (facts.story.storyType == MGstoryDao::TYPE_WEB)
        return MainButton{{WebStoryLabel(info.gstoryName), StoryTap::OpenWebStory{facts.story.link}}};
    if (detail.TimeRelease())
        return MainButton{{GoOnLabel(detail, Message::TutorialMessage30), GoOnOverTime(detail)}};
    if (info.storyExCompFlag == 1) return OwnStoryButton(detail, facts);
    if (info.storyExchangeFlag == 1) return SaleButton(detail);
    return {};
}

std::optional<StoryButton> MakeReadButton(const StoryDetailDao& detail, const StoryFacts& facts) {
    if (detail.chapterInfoList.empty() || detail.TimeRelease()) return {};
    const auto& bundle = detail.storyBundleInfo;
    // A bundle takes the place of the free chapters, even if the story has some.
    if (bundle)
        return StoryButton{Message::StoryBundle, StoryTap::OpenBundle{bundle->bundleId},
                           bundle->bundlStoryPopupCaption};
    if (!detail.gstoryInfo->IsUnboughtTrial()) return {};
    return StoryButton{FreeLabel(detail, facts), ReadFree(detail, facts)};
}

std::string RemainingText(const StoryDetailDao& detail, std::chrono::seconds left) {
    // IsReleasedOverTime must come first, since IsNextBought dereferences the release data.
    if (!IsReleasedOverTime(detail) || IsNextBought(detail)) return {};
    return TimeRelease::TimeLeftText(*detail.TimeRelease(), LimitType(detail), left);
}
