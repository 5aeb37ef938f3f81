/*
 * Leads the reader from the end of a chapter to the next one, which may still have to open. Run()
 * repeats Offer() until it has moved on to the chapter or back to a scene. Each round loads the
 * state from the server anew, so a visit to the shop, a changed price or time that ran out is
 * noticed in the next round. The chapter comes from StoryFlow::LastStoryEnd(), which must still
 * describe the finished chapter during all rounds. The session data holds the reader's choice
 * about skipping the payment question.
 */
#include "storydetail/release/time_release_popup_controller.h"

#include "core/storage/session_data.h"
#include "interfaces/story_end.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"
#include "storydetail/data/chapters.h"
#include "storydetail/release/release_prompts.h"
#include "storydetail/rules/time_release.h"
#include "storydetail/texts.h"

using namespace SessionDataKey;
using Status = TimeReleaseStoryInfoDto::Status;

namespace {

constexpr int kNoticeType = 7;  // number of the reader's setting for notifications about opened chapters
// Added to the time left after it was cut to whole minutes, so a notification doesn't come too
// early. With 125 seconds left, it is 120 + 59 = 179 seconds; with 179 left, it is also 179.
constexpr std::chrono::seconds kToTheMinutesEnd{59};

using Skip = TimeReleasePopupController::SkipPopupStatus;
Skip SkipStatus() { return static_cast<Skip>(SessionData::Get<int>(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG)); }

std::string WaitText(const std::string& time, const std::string& chapter) {
    return fmt::format(Message::TimeRelease_Confirm_Popup, time, chapter);
}

// Shows the time left in the popup. When it is over, the popup offers the chapter for free.
Task<> CountDownAndOffer(Ref<Label> label, TimeReleaseStoryInfoDto info) {
    const auto text = [name = info.chapter_name](const std::string& time) { return WaitText(time, name); };
    co_await TimeRelease::CountDown(label, info.countdown, text);
    // The popup may be gone after the wait, and the label with it.
    if (label) label->SetText(fmt::format(Message::TimeRelease_ConfirmFree, info.chapter_name));
}

}  // namespace

void StoryDetail::ShowWaitForNextChapter() { TimeReleasePopupController::Singleton().ShowPopup(); }

TimeReleasePopupController& TimeReleasePopupController::Singleton() {
    if (auto* known = Object::FindFirst<TimeReleasePopupController>()) return *known;
    return *Object::Create("TimeReleasePopupController")->Add<TimeReleasePopupController>();
}

// Offer() returns true once it has started the chapter or gone back, and false if the state should
// be loaded and offered again.
Task<> TimeReleasePopupController::Run() {
    bool isOver = false;
    while (!isOver) isOver = co_await Offer();
}

Task<bool> TimeReleasePopupController::Offer() {
    const auto info = co_await TimeReleaseStoryInfoDao::Using(StoryFlow::LastStoryEnd().nextChapterId);
    // A failure here ends the offer, as there is no state to show. A failure of the second request
    // further below starts a new round instead.
    if (!info) {
        GotoBackScene();
        co_return true;
    }
    if (info->State() == Status::relased) {
        GotoStoryPlay(info->next_scenario_id);
        co_return true;
    }
    if (info->State() == Status::error) {
        co_await ReleasePrompts::ShowError(Message::Back);
        GotoBackScene();
        co_return true;
    }
    if (SkipStatus() == Skip::SKIP && info->State() == Status::lack_of_pt) {
        // The reader pays for chapters without being asked, but has too few points for the next chapter.
        const bool wasInShop = co_await ReleasePrompts::ShowShortage(*info);
        // Without the flag, the next round shows the waiting popup again instead of going straight
        // to the shortage message. If the reader didn't open the shop, the offer ends here.
        if (wasInShop)
            SessionData::Delete(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG);
        else
            GotoBackScene();
        co_return !wasInShop;
    }
    const bool goesOn = co_await ShowTimeRelase(*info);
    if (!goesOn) {
        GotoBackScene();
        co_return true;
    }
    // The time may have ended while the popup was open.
    const auto now = co_await TimeReleaseStoryInfoDao::Using(StoryFlow::LastStoryEnd().nextChapterId);
    if (!now) co_return false;
    // Decided by the new state and not by `info`, which may be as old as the popup. If the chapter
    // has opened by now, neither branch applies, and the next round starts it.
    if (now->State() == Status::can_release) {
        const bool isReleased = co_await Release(*now);
        co_return isReleased;
    }
    // The result isn't needed: with or without a visit to the shop, the next round loads the
    // points and the state again.
    if (now->State() == Status::lack_of_pt) co_await ReleasePrompts::ShowShortage(*now);
    co_return false;
}

// Shows when the chapter opens and returns true if the reader wants to go on. It doesn't pay or
// start anything; Offer() does so with a fresh state.
Task<bool> TimeReleasePopupController::ShowTimeRelase(TimeReleaseStoryInfoDto info) {
    // The notification names the story and not a chapter, so it is set if the waiting time is for
    // the whole story.
    if (info.is_chapter_limit == 0) SetSwoonpickNotification(info);
    const Choice<bool> isYes;
    const std::string first = info.IsAtFixedHour() ? fmt::format(Message::TimeRelease_Confirm_Popup_FixedTime,
                                                                 info.Hour(), info.chapter_name)
                                                   : WaitText(info.release_time, info.chapter_name);
    const Object* popup = CommonPopupManager::ShowSmallPopupMessage(
        first, isYes.AsCallback(), MessagePopup::DEFAULT_FONT_SIZE,
        {Message::ReadNext, isYes.AnswerAction(true), Message::Back, CommonPopupManager::ClosePopup});
    TaskHandle counting;
    // The countdown needs a duration, which release_time holds only for waiting times. For a fixed
    // hour, the first text stays as it is.
    if (info.limit_type == ChapterPlayLimitInfoDto::LIMIT_TYPE_AFTER_TIME && info.TimeLeft().count() > 0)
        counting = Start(CountDownAndOffer(popup->Child("Label")->Get<Label>(), info));
    const bool goesOn = co_await isYes.Wait();
    // The answer is known, so the countdown must not go on writing to the popup's label.
    counting.Stop();
    co_return goesOn;
}

// Asks for the payment and makes it. Returns true if the scene changes, to the chapter or back
// after an error. After false, Offer() runs again, such as when the reader declines or nothing was
// paid.
Task<bool> TimeReleasePopupController::Release(TimeReleaseStoryInfoDto info) {
    const auto answer = co_await ReleasePrompts::AskToPay(info);
    // If the chapter has opened in the meantime, Offer() starts it.
    if (answer != ReleasePrompts::Answer::Pay) co_return false;
    const auto release = co_await TimeReleaseRequestDao::Using(info.next_chapter_id, info.exchange_point);
    if (!release) co_return false;
    // The points can have become too few since `info` was loaded. This is tested before
    // IsReleased(), which would treat it like any other failure.
    if (release->exchange_result == Status::lack_of_pt) {
        co_await ReleasePrompts::ShowShortage(info);
        co_return false;
    }
    if (!release->IsReleased()) {
        co_await ReleasePrompts::ShowError(Message::Back);
        GotoBackScene();
        co_return true;
    }
    // Asked after a successful payment, and not again once SKIP or LATER is stored. The chapter
    // starts after the popup has closed.
    if (SkipStatus() == Skip::NONE) co_await ShowSkipExchanged(info.exchange_point);
    GotoStoryPlay(release->scenario_id);
    co_return true;
}

Task<> TimeReleasePopupController::ShowSkipExchanged(int price) {
    const CloseSignal closing;
    const Ref<Object> popup =
        CommonPopupManager::ShowPopup("Prefabs/Popup/SkipExchangePopup", closing.AsCallback());
    SetText(*popup, "MessageLabel", fmt::format(Message::SelectPay_Skip_Message, price));
    // Stores the choice before closing, since closing ends the wait below and lets the chapter
    // start. The popup is checked because it may already be gone.
    const auto answer = [popup](Skip status) {
        SessionData::Set(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, static_cast<int>(status));
        if (popup) CommonPopupManager::Close(*popup);
    };
    popup->Child("SkipExchangeButton")->Get<Button>()->tap.Set([answer] { answer(Skip::SKIP); });
    popup->Child("CloseButton")->Get<Button>()->tap.Set([answer] { answer(Skip::LATER); });
    co_await closing.Wait();
}

// Schedules a notification for the end of the waiting time.
void TimeReleasePopupController::SetSwoonpickNotification(const TimeReleaseStoryInfoDto& info) {
    // Comes before the conditions below, so an earlier notification for the story is removed even
    // if no new one is set, for example because the reader has turned them off.
    LocalPushHelper::CancelLocalPush(LocalPushHelper::Swoonpick, info.m_gstory_id);
    const auto story = MasterDao::MGstoryDao()->GetDto(info.m_gstory_id);
    const auto left = std::chrono::floor<std::chrono::minutes>(info.TimeLeft());
    if (!User().pushFlag(kNoticeType) || !story || info.TimeLeft().count() <= 0) return;
    LocalPushHelper::ReserveLocalPush(fmt::format(Message::LocalPushSwoonpick, story->name),
                                      static_cast<int>((left + kToTheMinutesEnd).count()),
                                      LocalPushHelper::Swoonpick, info.m_gstory_id);
}

void TimeReleasePopupController::GotoStoryPlay(int scenarioId) {
    // The story and chapter ids come from the last story end, while the scenario id comes from the
    // server's reply, which gives it for an open chapter.
    StoryFlow::Begin({.gstoryId = StoryFlow::LastStoryEnd().nextGstoryId,
                      .scenarioId = scenarioId,
                      .chapterId = StoryFlow::LastStoryEnd().nextChapterId,
                      .sendsAllIds = true,
                      .route = EventLogConfig::ROUTE_TIME_LIMIT_RELEASE});
}

void TimeReleasePopupController::GotoBackScene() {
    // Returns to the scene stored in the session data, or to the home scene if none is stored.
    CommonSceneManager::Go(SessionData::Get(SCENE_NAME, SceneName::HomeScene));
}
