#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/user/user_dao.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/rules/time_release.h"
#include "storydetail/texts.h"

namespace {

bool IsDue(TutorialType kind) { return User().GetDtoTutorialDisplay(kind, 0); }

}  // namespace

// Explains the popup to readers who open a story for the first time.
Task<> StoryDetailPopup::ShowTutorial() {
    const auto& release = Detail().playLimitInfo;
    const TutorialType kind = !release                          ? StoryDetailPopupFirstTime
                              : TimeRelease::TimeLeft(*release) ? StoryDetailPopupPlayLimitReadAfter
                                                                : StoryDetailPopupPlayLimitFirstTime;
    if (!IsDue(kind)) co_return;
    // The second one counts when it was read to its end.
    if (kind != StoryDetailPopupPlayLimitFirstTime) Start(TutorialUpdateDao::Using(kind, true, 0));
    std::vector<Tutorial::Step> steps;
    if (kind == StoryDetailPopupPlayLimitReadAfter) {
        // Where chapters are released one by one, those that were read open again.
        steps = {{Detail().chapterPlayLimitInfo ? Message::PlayLimitTutorialMessage3_Reread
                                                : Message::PlayLimitTutorialMessage3,
                  &Section("RemainingLabel")}};
    } else if (kind == StoryDetailPopupPlayLimitFirstTime) {
        steps = {{Message::PlayLimitTutorialMessage1, {}},
                 {Message::PlayLimitTutorialMessage2, Section("Buttons").Child("MainButton")}};
    } else {
        Object* read = Section("Buttons").Child("ReadButton");
        const bool canTry = read->IsActive() && !Detail().storyBundleInfo;
        Object* chapters = Section("ChapterTab").IsShown() ? &Section("ChapterTab") : nullptr;
        steps = {{Message::TutorialMessage1, Section("CaptionPanel").Child("Label")},
                 {canTry || !chapters ? Message::TutorialMessage2 : Message::TutorialMessage2_2,
                  canTry ? read : chapters}};
    }
    co_await Tutorial::Explain(&Host(), std::move(steps));
    if (kind == StoryDetailPopupPlayLimitFirstTime) co_await TutorialUpdateDao::Using(kind, true, 0);
}
