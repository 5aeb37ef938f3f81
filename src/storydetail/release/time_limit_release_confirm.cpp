// Opens a chapter before its time, for points. StoryDetail::ShowEarlyRelease starts it.

#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component.h"
#include "platform/scene/object.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/reader_events.h"
#include "storydetail/offers.h"
#include "storydetail/popup/story_popup.h"
#include "storydetail/release/release_prompts.h"
#include "storydetail/release/time_release_calls.h"
#include "storydetail/texts.h"

namespace {

using Status = TimeReleaseStoryInfoDto::Status;

// Runs one early release from the question to the start of the chapter. Release() acts on a loaded
// state, and AskAgain() loads a newer one and may call Release() again, so the two repeat until
// the chapter starts, the reader declines, or a message or failed request ends the attempt.
class TimeLimitReleaseConfirm : public Component {
public:
    // Reuses the component if one exists, or else creates an object for it.
    static TimeLimitReleaseConfirm& Singleton() {
        if (auto* known = Object::FindFirst<TimeLimitReleaseConfirm>()) return *known;
        return *Object::Create("TimeLimitReleaseConfirm")->Add<TimeLimitReleaseConfirm>();
    }

    void ShowPopup(int gstoryId, StoryTap::ReleaseEarly release, StoryDetail::Closed closed) {
        StartOnce(Run(gstoryId, release, std::move(closed)));
    }

private:
    Task<> Run(int gstoryId, StoryTap::ReleaseEarly release, StoryDetail::Closed closed) {
        const auto info = co_await TimeReleaseStoryInfoDao::Using(release.chapterId);
        // Kept in a field because StartStory() needs it at the end of each path, and the loaded
        // state doesn't contain it.
        chapterStoryType_ = release.chapterStoryType;
        bool isBeginning = false;
        if (info) isBeginning = co_await Release(gstoryId, *info);
        // Called if the chapter doesn't start, which includes a failed request. If it does start,
        // the caller isn't told. `closed` may be empty.
        if (!isBeginning && closed) closed();
    }

    // Offers to open the chapter early. Returns true if the chapter starts.
    Task<bool> Release(int gstoryId, TimeReleaseStoryInfoDto info) {
        if (info.State() == Status::can_release) {
            const auto answer = co_await ReleasePrompts::AskToPay(info);
            if (answer == ReleasePrompts::Answer::No) co_return false;
            std::optional<TimeReleaseRequestDto> release;
            // Sends the price that the popup showed, so the reader pays what they agreed to or
            // nothing.
            if (answer == ReleasePrompts::Answer::Pay)
                release = co_await TimeReleaseRequestDao::Using(info.next_chapter_id, info.exchange_point);
            // `release` is empty after the answer Read, as no request was sent, and also after Pay
            // if the payment didn't happen. In both cases the server's current state decides what
            // comes next.
            if (!release) {  // the chapter is already open, or nothing was paid
                const bool isBeginning = co_await AskAgain(gstoryId, info.next_chapter_id);
                co_return isBeginning;
            }
            if (release->IsReleased()) {
                StartStory(gstoryId, release->scenario_id);
                co_return true;
            }
            // The changed state skips the two branches below and leads to the error message. Even
            // a reply of lack_of_pt is shown as an error here, not as a shortage.
            info.check_result = static_cast<int>(Status::error);  // unexpected: the server had offered it
        }
        if (info.State() == Status::lack_of_pt) {
            co_await ReleasePrompts::ShowShortage(info);
            co_return false;
        }
        if (info.State() == Status::relased)
            co_await CommonPopupManager::Tell(Message::TimeRelease_AlreadyReleased,
                                              {Message::Close, CommonPopupManager::ClosePopup});
        else
            co_await ReleasePrompts::ShowError(Message::Close);
        // Reached after the message that the chapter is already open and after the error message,
        // but not after a shortage or a declined question.
        readerEvents->chapterReleased.Fire();
        co_return false;
    }

    // Loads the state again. If the chapter still isn't open by the server's clock, repeats the question.
    Task<bool> AskAgain(int gstoryId, int chapterId) {
        const auto info = co_await TimeReleaseStoryInfoDao::Using(chapterId);
        if (!info) co_return false;
        // Goes through Release() with the new state: can_release asks again with the current
        // price, lack_of_pt shows the shortage, and error shows the error message.
        if (info->State() != Status::relased) {
            const bool isBeginning = co_await Release(gstoryId, *info);
            co_return isBeginning;
        }
        StartStory(gstoryId, info->next_scenario_id);
        co_return true;
    }

    void StartStory(int gstoryId, int scenarioId) {
        const bool isFromList = !Object::FindFirst<StoryPopup>();  // no popup needs to be reopened later
        StoryFlow::Begin({.gstoryId = gstoryId,
                          .scenarioId = scenarioId,
                          .chapterStoryType = chapterStoryType_,
                          .route = EventLogConfig::ROUTE_TIME_LIMIT_RELEASE,
                          .reopensStory = !isFromList});
    }

    std::optional<int> chapterStoryType_;
};

}  // namespace

void StoryDetail::ShowEarlyRelease(int gstoryId, StoryTap::ReleaseEarly release, Closed closed) {
    TimeLimitReleaseConfirm::Singleton().ShowPopup(gstoryId, release, std::move(closed));
}
