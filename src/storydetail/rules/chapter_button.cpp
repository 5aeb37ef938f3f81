/*
 * Turns one chapter's data into a button: its look, a label with a note, and the action for a tap.
 * MakeChapterButton fills in the plain facts and then takes one of three routes: the waiting-time
 * rules for a reader who doesn't own a timed story, free entry with a ticket, or the chapter's own
 * release type. The helpers change the same button in place, so a later step may overwrite what an
 * earlier one set. The remaining functions answer questions about reading order and ownership from
 * the same data.
 */
#include "storydetail/rules/chapter_button.h"

#include "shell/texts/message.h"
#include "storydetail/rules/time_release.h"

namespace {

using Dto = ChapterInfoDto;

// Appends to the label, so the chapter's name must already be in it. A second call would add a
// second line.
void AddNote(ChapterButton& button, const std::string& note) { button.label += "\n(" + note + ")"; }

void Open(ChapterButton& button, const char* note, StoryAction tap) {
    button.look = ChapterLook::Readable;
    AddNote(button, note);
    button.tapAction = std::move(tap);
}

void OpenForPoints(ChapterButton& button, int point, StoryAction tap) {
    button.look = ChapterLook::ForPoints;
    AddNote(button, fmt::format(Message::PointChapter, point));
    button.tapAction = std::move(tap);
}

// A release type without a case here leaves the button Plain, with its default action.
void SetWayIn(ChapterButton& button, const StoryDetailDao& detail, const Dto& chapter) {
    const StoryTap::Start start{chapter.scenarioId, chapter.chapterStoryType, chapter.chapterId};
    switch (chapter.releaseType) {
        case Dto::CHAPTER_RELEASE_TYPE_FREE:
            return Open(button, Message::FreeChapter, start);
        case Dto::CHAPTER_RELEASE_TYPE_EXCHANGE:
            return OpenForPoints(button, chapter.point, StoryTap::Exchange{chapter.exchangeItemId});
        case Dto::CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE:
            return Open(button, Message::PurchaseChapter, start);
        case Dto::CHAPTER_RELEASE_TYPE_REWARD:
        case Dto::CHAPTER_RELEASE_TYPE_REWARD_CHAPTER: {
            const bool isAlways = chapter.releaseType == Dto::CHAPTER_RELEASE_TYPE_REWARD_CHAPTER;
            // A REWARD chapter depends on a flag of the whole story, a REWARD_CHAPTER doesn't. For
            // REWARD with the flag at 0, the button still looks Readable, and WatchVideo carries
            // false as its first value.
            const bool isNow = detail.gstoryInfo && detail.gstoryInfo->rewardEnablePlayFlag == 1;
            return Open(button, Message::RewardChapter,
                        StoryTap::WatchVideo{isAlways || isNow, isAlways, chapter.exchangeItemId,
                                             chapter.scenarioId, chapter.chapterStoryType});
        }
        case Dto::CHAPTER_RELEASE_TYPE_NO:
            button.look = ChapterLook::Locked;
            // Overwrites what MakeChapterButton copied from the data: a locked chapter shows
            // neither as cleared nor as the one to continue with.
            button.clearType = Dto::CHAPTER_CLEAR_TYPE_NOT_CLEARED;
            button.isNext = false;
    }
}

// The action of the first chapter's button: restarts the story. If the reader would lose their place in it,
// they are asked first.
StoryAction BeginAnew(const StoryDetailDao& detail, const TimeReleaseDto& release, const Dto& chapter) {
    // Tests whether there is a value, not whether time is left: 0 seconds, an open chapter, also
    // leads to Restart. Only a story without a usable waiting time starts at once.
    if (TimeRelease::TimeLeft(release))
        return StoryTap::Restart{release.firstScenarioId,
                                 detail.chapterPlayLimitInfo ? chapter.chapterId : 0};
    return StoryTap::Start{release.firstScenarioId, release.nextChapterStoryType};
}

// Gets each chapter that is neither the first nor the current one, so later chapters come here too
// and normally end up Locked. Without chapterPlayLimitInfo, all of them are locked. The rereadable
// list is checked first, so a bought chapter in that list gets Restart rather than Start.
void SetEarlierChapter(ChapterButton& button, const StoryDetailDao& detail, const Dto& chapter) {
    const auto& limit = detail.chapterPlayLimitInfo;
    button.isNext = false;
    if (limit && std::ranges::count(limit->rereadableChapterIdList, chapter.chapterId) > 0)
        button.tapAction = StoryTap::Restart{chapter.scenarioId, chapter.chapterId};
    else if (limit && chapter.releaseType == Dto::CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE)
        button.tapAction = StoryTap::Start{chapter.scenarioId, chapter.chapterStoryType};
    else
        button.look = ChapterLook::Locked;
}

// Needs detail.TimeRelease() to be set; IsReleasedOverTime checks that for the caller. The look
// starts as Readable, and SetEarlierChapter may still change it to Locked.
void SetTimedWayIn(ChapterButton& button, const StoryDetailDao& detail, const Dto& chapter) {
    const TimeReleaseDto& release = *detail.TimeRelease();
    const bool isNow = chapter.chapterNo == release.nowChapterNo;
    // A missing waiting time counts as 0, so it never asks for points. A bought chapter isn't
    // waited for either.
    const bool isWaiting = TimeRelease::TimeLeft(release).value_or(std::chrono::seconds(0)).count() > 0 &&
                           chapter.releaseType != Dto::CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE;
    button.look = ChapterLook::Readable;
    // Example: nowChapterNo is 4 and 600 seconds are left. Chapter 4 then costs points, but if it
    // is bought or the time is up, it falls through to Start below. Chapter 1 is exempt because
    // its button restarts the story.
    if (isNow && chapter.chapterNo != 1 && isWaiting)
        return OpenForPoints(button, chapter.point,
                             StoryTap::ReleaseEarly{release.nextChapterId, release.nextChapterStoryType});
    if (chapter.swFreeDisplayFlag != 0) AddNote(button, Message::FreeChapter);
    if (chapter.chapterNo == 1)
        button.tapAction = BeginAnew(detail, release, chapter);
    else if (isNow)
        button.tapAction = StoryTap::Start{release.nextScenarioId, release.nextChapterStoryType};
    else
        SetEarlierChapter(button, detail, chapter);
}

// Returns 0 for an unknown chapter, which sorts it before the first one.
int SortNumber(const StoryDetailDao& detail, int chapterId) {
    const ChapterInfoDto* chapter = detail.GetChapterInfoDto(chapterId);
    return chapter ? chapter->SortNumber() : 0;
}

}  // namespace

bool IsReadAgain(const StoryDetailDao& detail, int chapterId) {
    const int number = SortNumber(detail, chapterId);
    // The limit of 1 rules out both the first chapter and an unknown one, whose number is 0.
    if (number <= 1 || !detail.continueInfo ||
        detail.swPossessionStatus != StoryDetailDao::SW_POSSESSION_STATUS::POSSESSION)
        return false;
    const int furthest = SortNumber(detail, detail.continueInfo->scenarioStatusChapterId);
    // Example: the furthest chapter is number 5. Chapter 4 is read again in any case. Chapter 5 is
    // read again only if the reader continues elsewhere, such as in chapter 3; if they continue in
    // chapter 5, they are still reading it.
    return number < furthest ||
           (number == furthest && number != SortNumber(detail, detail.ContinueChapterId()));
}

// Call this only if detail.TimeRelease() is set, as it is dereferenced unchecked.
bool IsNextBought(const StoryDetailDao& detail) {
    const ChapterInfoDto* next = detail.GetChapterInfoDto(detail.TimeRelease()->nextChapterId);
    return next && next->releaseType == Dto::CHAPTER_RELEASE_TYPE_ALREADY_EXCHANGE;
}

bool IsReleasedOverTime(const StoryDetailDao& detail) {
    return detail.TimeRelease() &&
           detail.swPossessionStatus != StoryDetailDao::SW_POSSESSION_STATUS::POSSESSION;
}

ChapterButton MakeChapterButton(const StoryDetailDao& detail, const ChapterInfoDto& chapter, bool hasTicket) {
    ChapterButton button{.label = chapter.chapterName,
                         .clearType = chapter.chapterClearType,
                         .isNext = chapter.chapterId == detail.ContinueChapterId()};
    // The order matters: in a timed story that the reader doesn't own, the waiting rules apply
    // even with a ticket.
    if (IsReleasedOverTime(detail))
        SetTimedWayIn(button, detail, chapter);
    else if (hasTicket)
        Open(button, Message::FreeChapter, StoryTap::Start{chapter.scenarioId, chapter.chapterStoryType});
    else
        SetWayIn(button, detail, chapter);
    return button;
}
