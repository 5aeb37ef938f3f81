/*
 * Runs the prize wheel from loading to payout. ShowTask() loads the wheel and resets the play, and
 * SetItemBoard() lays out the prizes. After the video, LoginBonusLotteryTask() sets the wheel
 * turning and asks the server for the prize, while OnUpdate() moves the wheel in each frame. The
 * two meet in `result_`: the wheel can't finish until it is filled. ShowResult() then ends the
 * play, and closing the result leads back to ShowTask().
 */
#include "gacha/roulette/roulette_popup.h"

#include "core/device/adjust_settings.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "gacha/texts.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/calls/reward_play_dao.h"
#include "shell/header/header_counter.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/purchases/iron_source_manager.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

using Tacet::TcPermanentData::SetData;

namespace {

constexpr float kRadius = 104;        // layout units from the wheel's centre to a prize
constexpr std::size_t kMany = 8;      // number of prizes on the larger wheel; the other wheel has six
constexpr int kHighestRank = 3;       // highest rank with a picture of its own
constexpr float kUntilCount = 0.75f;  // seconds until the balance counts up

// Name of the prize's picture. Higher ranks show more points or hearts.
std::string PictureOf(bool isPoint, int rank) {
    // Ranks outside 1 to 3 use the nearest picture: a points prize of rank 5 gives
    // "Gacha/prize_1_3".
    return fmt::format("Gacha/prize_{}_{}", isPoint ? 1 : 2, std::clamp(rank, 1, kHighestRank));
}

}  // namespace

void RoulettePopup::Open(std::function<void()> closed) {
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/RoulettePopup", std::move(closed));
    SetData(PrefsDataKey::REWARD_ROULETTE_POPUP_FLAG, "1");
    SessionData::Set(SessionDataKey::FOOTER_CHALLENGE_BADGE_FLAG, false);
    auto* roulette = popup->Get<RoulettePopup>();
    roulette->Start(roulette->ShowTask());
}

Task<> RoulettePopup::ShowTask() {
    SetShown(Host(), "ResultContainer", false);
    auto roulette = co_await RouletteDao::Using();
    // Without a new wheel or an older one to fall back on, there is nothing to draw, so the popup
    // closes.
    if (!roulette && roulette_.itemList.empty()) {
        CommonPopupManager::Close(Host());
        co_return;
    }
    if (roulette) roulette_ = std::move(*roulette);  // if loading failed, keep the old data
    // The old result must go before the next play. Otherwise the wheel would head for the previous
    // stop position, and a failed play would look like a successful one.
    result_.reset();
    wheel_ = {};
    isStarted_ = false;
    SetItemBoard();
    SetShown(Host(), "CloseButton", true);
}

void RoulettePopup::ShowButton(std::string_view name) const {
    for (const char* each : {"ButtonViewing", "ButtonNoViewing", "ButtonStop", "ButtonSkip"})
        SetShown(Host(), each, name == each);
}

void RoulettePopup::SetItemBoard() {
    Object& board = *Host().Child("RouletteBoard");
    board.SetRotation({0, 0, 0});
    // The board is filled again after each play, so the earlier prizes have to be removed first.
    board.Child("Prizes")->DestroyChildren();
    const bool hasMany = roulette_.itemList.size() == kMany;
    board.Child("Wheel")->Get<Sprite>()->SetPictureName(hasMany ? "Gacha/wheel_eight" : "Gacha/wheel");
    const float sector = hasMany ? 45 : 60;  // degrees
    // The first prize sits half a sector away from 90 degrees, so that 90 degrees falls on a
    // border between two prizes. With six prizes, the angles are 60, 0, -60 and so on; with eight,
    // 67.5, 22.5, -22.5 and so on.
    float angle = 90 - sector / 2;
    for (const RouletteDto& item : roulette_.itemList) {
        Object& prize = *Host().First<Template>()->Make(board.Child("Prizes"));
        const float radians = glm::radians(angle);
        prize.SetPosition(kRadius * std::cos(radians), kRadius * std::sin(radians));
        // Tilts the prize along its radius: at 60 degrees it is turned by -30, and at 90 it would
        // stand upright.
        prize.SetRotation({0, 0, angle - 90});
        prize.Child("Picture")->Get<Sprite>()->SetPictureName(PictureOf(item.bonusType == 1, item.bonusRank));
        SetText(prize, "Label", item.name);
        angle -= sector;
    }
    // If the reward is disabled, the count is taken as 0, so the popup looks the same as when the
    // day's plays are used up.
    const int left = roulette_.rewardEnableFlag == 1 ? User().rouletteRemainingCount : 0;
    ShowButton(left > 0 ? "ButtonViewing" : "ButtonNoViewing");
    SetTextOrHide(Host(), "CountIcon", left > 0 ? fmt::format(Message::RouletteCountLabel, left) : "");
    const char* fever =
        roulette_.feverFlag == 1 ? Message::RouletteTwiceLabel : Message::RouletteViewingVideoLbal;
    SetText(Host(), "AttentionLabel", left > 0 ? fever : Message::RouletteFinishLabel);
    SetShown(Host(), "TwiceIcon", left > 0 && roulette_.feverFlag == 1);
    SetShown(Host(), "HelpButton", !roulette_.helpUrl.empty());
}

void RoulettePopup::OnClickStart() {
    // The play begins in the callback, so clicking start doesn't turn the wheel by itself.
    IronSourceManager::Watch(*this, IronSourceManager::REWARD_TYPE::ROULETTE, roulette_.rouletteId, [this] {
        Start(LoginBonusLotteryTask());
        AdjustSettings::TrackEventReward();
    });
}

void RoulettePopup::OnUpdate() {
    if (!isStarted_) return;
    // Until the server has replied, the wheel gets no stop position and keeps turning, even if the
    // reader has pressed stop.
    wheel_.Step(Clock::Delta(), result_ ? std::optional(result_->prize.stopPosition) : std::nullopt);
    Host().Child("RouletteBoard")->SetRotation({0, 0, wheel_.zAngle});
    // A skip can make IsOver() true before the reply is there, hence the second check.
    // ShowResult() clears `isStarted_`, so this runs once for a play.
    if (wheel_.IsOver() && result_) ShowResult();
}

// If there is no result to show, the wheel is loaded again.
Task<> RoulettePopup::LoginBonusLotteryTask() {
    // Set before the first wait, so that the wheel already turns while the two requests are under
    // way.
    isStarted_ = true;
    for (const char* button : {"CloseButton", "HelpButton"}) SetShown(Host(), button, false);
    SetTextOrHide(Host(), "CountIcon", "");
    ShowButton("ButtonStop");
    SetText(Host(), "AttentionLabel", Message::RouletteTapStopLabel);
    const int id = roulette_.rouletteId;
    // The server must know about the play before it chooses the prize.
    const bool isTaken =
        co_await RewardPlayDao::PlayReward({{"reward_type", 1}, {"play_flag", 1}, {"m_roulette_id", id}});
    if (isTaken) result_ = co_await RouletterResultDao::Using(id);
    // Covers both a play that the server didn't accept and a missing prize. The wheel keeps
    // turning until ShowTask() has finished loading and resets it.
    if (!result_) {
        co_await ShowTask();
        co_return;
    }
    // Stays set through the rest of the spin and the start of the result, until
    // AddPrizeToBalance() clears it.
    hiddenPrize_.emplace(result_->prize.Gain());
    SetData(PrefsDataKey::REWARD_ROULETTE_DATE, result_->playDate);
    // Open() sets this flag to "1". It changes to "0" here, after a prize has arrived, so a failed
    // play leaves it as it was.
    SetData(PrefsDataKey::REWARD_ROULETTE_POPUP_FLAG, "0");
}

void RoulettePopup::OnClickStop() {
    wheel_.isStopped = true;
    ShowButton("ButtonSkip");
    SetText(Host(), "AttentionLabel", Message::RouletteSkipLabel);
}

// The remaining wait drops to 0, so the next OnUpdate() with a result shows the prize, wherever
// the wheel stands at that moment.
void RoulettePopup::OnTapSkip() { wheel_.popupWait = 0; }

void RoulettePopup::ShowResult() {
    isStarted_ = false;
    // No button has an empty name, so this hides all four.
    ShowButton("");
    const auto& prize = result_->prize;
    // A prize without points is treated as hearts, in the picture as well as in the message.
    const bool isPoint = prize.point != 0;
    const Object& view = *Host().Child("ResultContainer");
    view.Child("PrizeImage")->Get<Sprite>()->SetPictureName(PictureOf(isPoint, prize.rank));
    SetText(view, "PrizeLabel", prize.name);
    SetText(view, "MsgLabel",
            fmt::format(Message::RouletteResultMessage, isPoint ? Message::Point : Message::Heart));
    for (const char* counter : {"PointCounter", "HeartCounter"}) SetShown(view, counter, false);
    // The task first waits 0.75 seconds, so the container, shown on the next line, is visible
    // before the balance counts up.
    Start(AddPrizeToBalance(prize.Gain()));
    SetShown(Host(), "ResultContainer", true);
}

Task<> RoulettePopup::AddPrizeToBalance(CurrencyAmount prize) {
    co_await Seconds{kUntilCount};
    HeaderCounter::ShowForGain(*Host().Child("ResultContainer"), prize);
    hiddenPrize_.reset();
}

void RoulettePopup::OnCloseResult() { Start(ShowTask()); }
void RoulettePopup::OnTapHelp() { WebPages::Open(roulette_.helpUrl); }

static const auto type = ComponentType<RoulettePopup>("RoulettePopup")
                             .Method("OnClickStart", &RoulettePopup::OnClickStart)
                             .Method("OnClickStop", &RoulettePopup::OnClickStop)
                             .Method("OnTapSkip", &RoulettePopup::OnTapSkip)
                             .Method("OnTapHelp", &RoulettePopup::OnTapHelp)
                             .Method("OnCloseResult", &RoulettePopup::OnCloseResult);
