/*
 * Chooses a tutorial from the story's play limit, shows it if it is still due, and records it as
 * seen. KindFor() makes the choice, and TutorialSteps() turns it into texts and the parts of the
 * popup they point at. The steps depend on which buttons and sections are visible, so the popup
 * must be filled before ShowTutorial() runs.
 */
#include "state/user/user_dao.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/rules/time_release.h"
#include "storydetail/texts.h"

namespace {

TutorialType KindFor(const StoryDetailDao& detail) {
    if (!detail.playLimitInfo) return StoryDetailPopupFirstTime;
    return TimeRelease::TimeLeft(*detail.playLimitInfo) ? StoryDetailPopupPlayLimitReadAfter
                                                        : StoryDetailPopupPlayLimitFirstTime;
}

}  // namespace

Task<> StoryDetailPopup::ShowTutorial() {
    const TutorialType kind = KindFor(Detail());
    if (!User().GetDtoTutorialDisplay(kind, 0)) co_return;
    // The first tutorial for stories with waiting times counts as seen when it ends. The other tutorials
    // count as seen when they begin.
    const bool countsAtEnd = kind == StoryDetailPopupPlayLimitFirstTime;
    // Started without waiting, so the request doesn't delay the tutorial.
    if (!countsAtEnd) Start(TutorialUpdateDao::Using(kind, true, 0));
    co_await Tutorial::Explain(&Host(), TutorialSteps(kind));
    if (countsAtEnd) co_await TutorialUpdateDao::Using(kind, true, 0);
}

std::vector<Tutorial::Step> StoryDetailPopup::TutorialSteps(TutorialType kind) const {
    if (kind == StoryDetailPopupPlayLimitFirstTime)
        return {{Message::PlayLimitTutorialMessage1, {}},
                {Message::PlayLimitTutorialMessage2, Section("Buttons").Child("MainButton")}};
    if (kind == StoryDetailPopupPlayLimitReadAfter) {
        // Single chapters can only be read again in stories with chapterPlayLimitInfo.
        return {{Detail().chapterPlayLimitInfo ? Message::PlayLimitTutorialMessage3_Reread
                                               : Message::PlayLimitTutorialMessage3,
                 &Section("RemainingLabel")}};
    }
    const Tutorial::Step caption{Message::TutorialMessage1, Section("CaptionPanel").Child("Label")};
    // The second button serves free chapters or a bundle. The text about it fits just the first
    // case, so with a bundle the step points at the chapter tab, or at nothing if the tab is
    // hidden.
    Object* read = Section("Buttons").Child("ReadButton");
    if (read->IsActive() && !Detail().storyBundleInfo) return {caption, {Message::TutorialMessage2, read}};
    if (Section("ChapterTab").IsShown())
        return {caption, {Message::TutorialMessage2_2, &Section("ChapterTab")}};
    return {caption, {Message::TutorialMessage2, {}}};
}
