/*
 * Shortens or ends the character's break with a candy or a watched video. LoadCandies fetches the
 * numbers into check_, and SetLayout draws the panel from them; OnUpdate counts the time down and
 * draws the panel again when the break ends. Both ways of shortening send a Spend call with a
 * check that finds out, after a lost reply, whether the server has counted it. ShowResult then
 * updates the room in place or loads its scene again.
 */
#include "myroom/breaks/my_room_coffee_popup.h"

#include "core/device/adjust_settings.h"
#include "myroom/breaks/break_indicator.h"
#include "myroom/breaks/break_notice.h"
#include "myroom/breaks/my_room_coffee_exchange_popup.h"
#include "myroom/texts.h"
#include "platform/scene/component_types.h"
#include "shell/calls/reward_play_dao.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/purchases/iron_source_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

constexpr float kHeightWithoutVideo = 450, kToCloseButton = 52;   // layout units
constexpr int RECOVERY_TYPE_CANDY = 1, RECOVERY_TYPE_REWARD = 2;  // values of "use_type"
constexpr int CANDY_TYPE = static_cast<int>(IronSourceManager::REWARD_TYPE::CANDY);

// Tells whether videos are offered at all. Whether one is left is a separate question, which only
// disables the button.
bool HasVideos() {
    const FunctionDao& functions = FunctionDao::Singleton();
    return functions.isEnableReward() && functions.isEnableRewardCandy();
}

// After a lost reply, loads the candies again and compares them with the number before the call.
// With 3 before, 2 means that the candy was used; 3 or unreadable data means that it wasn't.
PaymentCheck HasFewer(int candies) {
    return {CairnConfig::API_MYROOM_COOFEE_CHECK,
            {{"chara_id", MyRoom().charaId}},
            [candies](const Json::Value& data) {
                const auto check = Json::To<std::optional<CoffeeCheckDto>>(data);
                return PaymentCheck::PaidIf(check && check->coffeeCount < candies);
            }};
}

// If the reply about a watched video was lost, checks whether the server has counted the video. If it has,
// the room's data says that fewer videos are left today.
PaymentCheck HasFewerVideos(int videos) {
    return {CairnConfig::API_MYROOM_TOP, {}, [videos](const Json::Value& data) {
                // The reply must be taken over first, because the comparison reads the number from
                // MyRoom().
                MyRoomDao::CheckCommonUserData(data);
                return PaymentCheck::PaidIf(MyRoom().rewardRemainingCount < videos);
            }};
}

}  // namespace

Task<> MyRoomCoffeePopup::LoadCandies() {
    // Also hides the panel when the candies are loaded again, so the reader can't tap buttons with
    // outdated numbers.
    SetShown(Host(), "Panel", false);
    const auto check = co_await MyRoomCoffeeCheckDao::Using();
    if (!check) co_return CommonPopupManager::Close(Host());
    check_ = *check;
    SetLayout();
    SetShown(Host(), "Panel", true);
}

void MyRoomCoffeePopup::SetLayout() {
    const Object& panel = *Host().Child("Panel");
    const auto character = MasterDao::MCharaDao()->GetDto(MyRoom().charaId);
    SetText(panel, "ConfirmLabel",
            fmt::format(Message::MyRoomCoffeeUseComfirmLabel, character ? character->name : "カレ"));
    // A negative count is treated as 0. Without candies, the number after use and the icon are
    // left out.
    const int count = std::max(0, check_.coffeeCount);
    SetText(panel, "Count/BeforeLabel", std::to_string(count));
    SetText(panel, "Count/AfterLabel", count > 0 ? std::to_string(count - 1) : "");
    SetShown(panel, "Count/Icon", count > 0);
    // OnUpdate compares this with the running countdown. When the break ends, the new layout
    // stores false here, and later updates return at once.
    isOnBreak_ = check_.IsOnBreak();
    SetShown(panel, "Time", isOnBreak_);
    // Fixed, since a candy ends the whole break.
    SetText(panel, "Time/AfterLabel", "00:00:00");
    SetText(panel, "NoLimitTimeLabel", isOnBreak_ ? "" : Message::MyRoomCoffeeNoLimitTimeLabel);
    SetText(panel, "BuyButton/Label",
            check_.IsForSale() ? fmt::format(Message::MyRoomCoffeePointLabel, check_.point)
                               : Message::ShopPriceNo);
    panel.Child("BuyButton")->Get<Button>()->SetEnabled(check_.IsForSale());
    panel.Child("UseButton")->Get<Button>()->SetEnabled(check_.IsUsable());
    UpdateVideoButton();
    // Fills in the remaining time now, not only at the next update. If the break ends at this very
    // moment, OnUpdate calls SetLayout once more, which stores false in isOnBreak_ and so ends the
    // recursion.
    OnUpdate();
}

void MyRoomCoffeePopup::OnUpdate() {
    if (!isOnBreak_) return;
    // The whole layout is drawn again because the end of the break also disables the use and video
    // buttons.
    if (!check_.IsOnBreak()) return SetLayout();
    SetText(Host(), "Panel/Time/BeforeLabel",
            HoursText(Message::UnlimitedTicketCountDown, check_.breakLeft.SecondsLeft()));
}

void MyRoomCoffeePopup::UpdateVideoButton() {
    const Object& panel = *Host().Child("Panel");
    const int left = MyRoom().rewardRemainingCount;
    SetShown(panel, "RewardButton", HasVideos());
    if (!HasVideos()) {  // the popup is shorter without this button
        Host().Get<Widget>()->SetHeight(kHeightWithoutVideo);
        // The close button lies below the popup's lower edge: 450 + 52 puts it at -502. Both
        // values are fixed, so calling this repeatedly moves nothing further.
        Host().Child("CloseButton")->SetPosition(0, -kHeightWithoutVideo - kToCloseButton);
    }
    // Outside of a break the button stays visible but disabled. The label depends only on the
    // videos left, so it can still show a number then.
    panel.Child("RewardButton")->Get<Button>()->SetEnabled(check_.IsOnBreak() && left > 0);
    SetText(panel, "RewardButton/Count/Label",
            left >= 1 ? fmt::format(Message::MyRoomCoffeeRewardCountLabel, left)
                      : Message::MyRoomCoffeeRewardTomorrow);
}

// StartOnce keeps a double tap from using two candies.
void MyRoomCoffeePopup::OnTapUseButton() { StartOnce(CoffeeUseTask()); }

Task<> MyRoomCoffeePopup::CoffeeUseTask() {
    // The check gets the number of candies from before the call, which it needs for its
    // comparison.
    const Payment used = co_await CommonWebRequest::Spend(
        CairnConfig::API_MYROOM_COOFEE_USE,
        {{"chara_id", MyRoom().charaId}, {"use_type", RECOVERY_TYPE_CANDY}}, HasFewer(check_.coffeeCount));
    // No candy was used, so the popup stays open and shows fresh numbers.
    if (!used) co_return co_await LoadCandies();
    int result = 0;  // if the reply was lost, it stays 0 and the room is loaded again
    // Data can be absent even though the candy was used, if only the check has confirmed it. The
    // reader is told here in that case, because ShowResult shows no message when it loads the room
    // again.
    if (used.data)
        Json::Reader(*used.data, "candy").Nullable("use_result").Into(result);
    else
        co_await CommonPopupManager::Tell(Message::MyRoomCoffeeUsedLabel);
    co_await ShowResult(result == 1, Message::MyRoomCoffeeUsedLabel);
}

// Finishes both ways of shortening. Without a confirmed result it loads the scene again, so the
// room starts from new data.
Task<> MyRoomCoffeePopup::ShowResult(bool isShorter, const char* message) {
    if (!isShorter) {
        co_await CommonSceneManager::LoadScene(SceneName::MyRoomScene);
        co_return;
    }
    // Schedule cancels the old notification and reserves a new one only if some of the break is
    // left, so it suits a shortened break as well as an ended one.
    BreakNotice::Schedule();
    co_await CommonPopupManager::Tell(message);
    // The effect is used only if the break is over; after a mere shortening, the label just shows
    // the new time.
    if (auto* indicator = Object::FindFirst<BreakIndicator>())
        indicator->SwitchLimitTimeLabel(!MyRoom().IsOnBreak());
    CommonPopupManager::Close(Host());
}

// The break isn't shortened here but in the callback, which starts BreakTimeRecoveryTask.
void MyRoomCoffeePopup::OnTapRewardButton() {
    IronSourceManager::Watch(*this, IronSourceManager::REWARD_TYPE::CANDY, MyRoom().charaId,
                             [this] { Start(BreakTimeRecoveryTask()); });
}

Task<> MyRoomCoffeePopup::BreakTimeRecoveryTask() {
    AdjustSettings::TrackEventReward();
    // Kept in a variable so that both calls name the same character, even if MyRoom() changes
    // during the wait.
    const int chara = MyRoom().charaId;
    // The server must know about the video before it can shorten the break.
    co_await RewardPlayDao::PlayReward({{"reward_type", CANDY_TYPE},
                                        {"play_flag", IronSourceManager::REWARD_PLAY_FLAG_END},
                                        {"m_chara_id", chara}});
    // The check compares with the videos left before this call: with 3 before, a room that reports
    // 2 counts as paid.
    const Payment used = co_await CommonWebRequest::Spend(
        CairnConfig::API_MYROOM_COOFEE_USE, {{"chara_id", chara}, {"use_type", RECOVERY_TYPE_REWARD}},
        HasFewerVideos(MyRoom().rewardRemainingCount));
    if (!used) co_return;
    // Without data, HasFewerVideos has confirmed the video and already updated MyRoom(), so the
    // result is 1 and the room needn't be loaded again. With data, the reply decides, and null
    // leaves 0.
    int result = used.data ? 0 : 1;
    if (used.data) Json::Reader(*used.data, "video").Nullable("reward_result").Into(result);
    co_await ShowResult(result == 1, Message::RewardCandyResultMessage);
}

// Hands over this popup as well, so that it can be replaced after the purchase.
void MyRoomCoffeePopup::OnTapBuyButton() { MyRoomCoffeeExchangePopup::Open(check_, Ref<Object>(&Host())); }

void MyRoomCoffeePopup::OnCloseButton() {
    // While a task is busy, the popup stays open, because the task still works with it.
    if (!IsBusy()) CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<MyRoomCoffeePopup>("MyRoomCoffeePopup")
                             .Method("OnTapUseButton", &MyRoomCoffeePopup::OnTapUseButton)
                             .Method("OnTapBuyButton", &MyRoomCoffeePopup::OnTapBuyButton)
                             .Method("OnTapRewardButton", &MyRoomCoffeePopup::OnTapRewardButton)
                             .Method("OnCloseButton", &MyRoomCoffeePopup::OnCloseButton);
