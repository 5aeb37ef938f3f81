/*
 * Shows the popups for opening a chapter early and turns taps into answers for the callers.
 * AskToPay() fills the popup, connects its buttons and, for a chapter with a waiting time, starts
 * WaitForTime() beside it. Both share one Choice, so the same button can answer Pay at first and
 * Read once the time is over. Paying and starting the chapter are left to the caller.
 */
#include "storydetail/release/release_prompts.h"

#include "interfaces/shop.h"
#include "shell/popups/close_signal.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"
#include "storydetail/rules/time_release.h"
#include "storydetail/texts.h"

namespace {

using ReleasePrompts::Answer;

// Height of the note that the story can't be read again, in layout units. If the note is hidden, the text
// below it moves up by half of this.
constexpr float kRoomOfNote = 48;

std::string RestTime(const std::string& time) { return fmt::format(Message::TimeRelease_RestTime, time); }

void Fill(const Object& popup, const TimeReleaseStoryInfoDto& info) {
    // The points left after paying, but at least 0: with 30 points and a price of 50, the popup
    // shows 0 and not -20.
    const int balance = User().TotalPoint(), rest = std::max(0, balance - info.exchange_point);
    SetText(popup, "MessageLabel",
            fmt::format(Message::TimeRelease_Confirm, info.exchange_point, info.chapter_name));
    // In some stories, a chapter that was paid for stays open.
    const bool isKept = info.is_chapter_limit != 0;
    SetText(popup, "SwoonpickMessageLabel", isKept ? "" : Message::TimeRelease_NotReread);
    Object& time = *popup.Child("TimeReleaseMessageLabel");
    if (isKept) time.SetPosition(time.Position().x, time.Position().y + kRoomOfNote / 2);
    // Stays empty for a chapter with a waiting time, as WaitForTime() writes the countdown into
    // this label.
    SetText(popup, "TimeReleaseMessageLabel", info.IsAtFixedHour() ? RestTime(info.Hour() + "時") : "");
    SetText(popup, "OwnPoint", fmt::format(Message::ExchangePointText, balance));
    SetText(popup, "DiffPoint", fmt::format(Message::ExchangePointText, rest));
}

Task<> WaitForTime(Ref<Object> popup, TimeReleaseStoryInfoDto info, Choice<Answer> answer) {
    const Ref<Label> label = popup->Child("TimeReleaseMessageLabel")->Get<Label>();
    co_await TimeRelease::CountDown(label, info.countdown,
                                    [](const std::string& time) { return RestTime(time + "後"); });
    // Replaces the action that answers Pay. From here on, a tap must not cost points, and the
    // texts below change to match.
    popup->Child("ExchangeButton")->Get<Button>()->tap.Set(answer.AnswerAction(Answer::Read));
    SetText(*popup, "MessageLabel", fmt::format(Message::TimeRelease_ConfirmFree, info.chapter_name));
    label->SetText(fmt::format(Message::StoryRelease, CairnConfig::LABEL_COLOR_NAVY));
    // Nothing will be spent now, so the remaining points equal the whole balance.
    SetText(*popup, "DiffPoint", fmt::format(Message::ExchangePointText, User().TotalPoint()));
}

}  // namespace

Task<Answer> ReleasePrompts::AskToPay(TimeReleaseStoryInfoDto info) {
    const Choice<Answer> answer;
    const Ref<Object> popup =
        CommonPopupManager::ShowPopup("Prefabs/Popup/ExchangePopup_Large", answer.AsCallback());
    Fill(*popup, info);
    popup->Child("ExchangeButton")->Get<Button>()->tap.Set(answer.AnswerAction(Answer::Pay));
    popup->Child("CloseButton")->Get<Button>()->tap.Set(CommonPopupManager::ClosePopup);
    // The type is tested first, because release_time holds an hour and not a duration if the
    // chapter opens at a fixed hour.
    if (info.limit_type == ChapterPlayLimitInfoDto::LIMIT_TYPE_AFTER_TIME && info.TimeLeft().count() > 0)
        popup->Child("TimeReleaseMessageLabel")->Get<Label>()->Start(WaitForTime(popup, info, answer));
    co_return co_await answer.Wait();
}

Task<bool> ReleasePrompts::ShowShortage(TimeReleaseStoryInfoDto info) {
    const std::string text =
        fmt::format(Message::TimeRelease_LackPt, info.exchange_point, User().TotalPoint());
    const bool isToShop = co_await CommonPopupManager::Ask(text, Message::Shop, Message::Close);
    if (isToShop) co_await Shop::OpenAndWait(Shop::TAB::POINT);
    co_return isToShop;
}

Task<> ReleasePrompts::ShowError(std::string button) {
    co_await CommonPopupManager::Tell(Message::ApiErrorUnknown, {button, CommonPopupManager::ClosePopup});
}
