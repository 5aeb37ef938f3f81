// The screen with the result of a play: the new items, how many the reader has now, and buttons to continue.

#include "core/storage/session_data.h"
#include "gacha/bonus/gacha_event_helper.h"
#include "gacha/detail/gacha_item_detail_popup.h"
#include "gacha/music/gacha_music.h"
#include "gacha/play/gacha_play_exchange_popup.h"
#include "gacha/play/hearts.h"
#include "gacha/result/gacha_result_effect_controller.h"
#include "gacha/result/result_popups.h"
#include "gacha/texts.h"
#include "gacha/widgets.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kSumPause = 1.5f;  // seconds between the last item and the summary
constexpr Vec2 kItemListButtonCenterPosition{0, -312};

// Works on gachaPlay, the answer to the last play, and on the event id from the session. OnCreate
// connects the effect controller's signals, then StartTask reveals the items: each one shown moves
// the meter on, and the end of the reveal calls OnFinish, which brings in the buttons. After that,
// ShowSum opens the summary and the bonuses one after another. Flags and bonuses are used up in
// gachaPlay itself, because it outlives this screen.
class GachaEventResultSceneController : public Component {
public:
    void OnGachaPlayButton() {
        // If an offer is shown, this tap does nothing else; the reader has to tap again to play.
        // OnEventTopButton works in the same way.
        if (!GachaEventHelper::TryShowOffer(gachaSeriesId_)) Start(PlayAgain());
    }

    void OnEventTopButton() {
        if (!GachaEventHelper::TryShowOffer(gachaSeriesId_))
            CommonSceneManager::Go(SceneName::GachaEventTopScene);
    }

    void OnItemListButton() { CommonSceneManager::Go(SceneName::GachaEventItemListScene); }

    void OnSkipButton() { effectController->SkipToFinish(); }

    Ref<GachaResultEffectController> effectController;
    Ref<Object> page;

protected:
    void OnCreate() override {
        CommonSceneManager::AwakeScene(Message::GachaEventResultSceneName, SelectedFooterButtonType::MYROOM);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "GachaEventResultScene"));
        gachaSeriesId_ = SessionData::Get<int>(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID);
        effectController->finished.Add(this, [this] { OnFinish(); });
        effectController->tapped.Add(this, [this](const GetItemInfoDto& item) { OnClickItemIcon(item); });
        // getCount already includes this play: 12 items with 3 new ones give 9 before it. The
        // meter starts there and rises as items appear. The lower limit of 0 covers a count
        // smaller than the number of new items.
        const int before =
            std::max(0, gachaPlay->status.getCount - static_cast<int>(gachaPlay->getItemInfoList.size()));
        effectController->shownCountChanged.Add(this,
                                                [this, before](int count) { ShowMeter(before + count); });
        ShowMeter(before);
        // Hidden until OnFinish, so the reader can't leave or play again in the middle of the
        // reveal.
        SetShown(*page, "Buttons", false);
    }

    void OnStart() override { Start(StartTask()); }

private:
    Task<> StartTask() {
        // Reading the flag also resets it, so coming back to this screen with the same result
        // doesn't request the offer again.
        if (std::exchange(gachaPlay->bonusPopupDisplayFlag, 0) == 1) GachaEventHelper::RequestOffer();
        Start(GachaMusic::Play(GachaMusic::PathOfEventMusic(gachaSeriesId_)));
        // Runs beside the start of the scene and is joined below. The wait for the next frame lets
        // it set up the items before the scene becomes visible.
        const TaskHandle reveal = Start(effectController->Show(gachaPlay->getItemInfoList));
        co_await NextFrame{};
        co_await CommonSceneManager::StartScene();
        Start(GachaEventHelper::ShowBonusChancePopupSceneStart(gachaSeriesId_));
        co_await Join(reveal);
        co_await ShowSum();
    }

    // Lists all items of a multi play as soon as no other popup is open. Then shows each bonus.
    Task<> ShowSum() {
        if (gachaPlay->multiPlayFlag) {
            co_await Seconds{kSumPause};
            co_await Until([this] { return CommonPopupManager::IsInFront(*page); });
            co_await GachaResultPopups::ShowAllItems(gachaPlay->getItemInfoList);
        }
        // Each bonus is shown only once, even if the reader returns to this screen.
        auto& bonuses = gachaPlay->getPlayCountItemInfoList;
        while (!bonuses.empty()) {
            // Copied and removed before the popup opens, so a bonus doesn't return if the reader
            // leaves while it is shown. The second argument is true for the last one: two bonuses
            // give false, then true.
            const GetPlayCountItemInfoDto bonus = bonuses.front();
            bonuses.erase(bonuses.begin());
            co_await GachaResultPopups::ShowBonus(bonus, bonuses.empty());
        }
    }

    Task<> PlayAgain() {
        const bool isFree = gachaPlay->freePlayFlag == 1;
        // Readers who aren't members can only continue with a free play.
        if (!User().IsMember() && !isFree) {
            co_await CommonPopupManager::Tell(Message::GachaEventGachaOnlyMember);
            co_return;
        }
        const int hearts = isFree ? 0 : gachaPlay->exchangeHeartNumber;
        // A visit to the shop doesn't mean that hearts were bought, so the number is compared
        // again. A free play costs 0 and skips the loop.
        while (User().Heart() < hearts) {
            const bool isBack = co_await GachaHearts::OfferShop(gachaSeriesId_, hearts);
            if (!isBack) co_return;
        }
        GachaPlayExchangePopup::Open({.eventId = gachaSeriesId_, .fullPrice = hearts});
    }

    void OnFinish() {
        SetShown(*page, "SkipButton", false);
        SetShown(*page, "Buttons", true);
        const Object& buttons = *page->Child("Buttons");
        Object& list = *buttons.Child("ItemListButton");
        // Once the reader has every item there is nothing left to play for, so the play button
        // disappears.
        const bool isComplete = gachaPlay->status.getCount == gachaPlay->status.maxGetCount;
        SetShown(buttons, "GachaPlayButton", !isComplete);
        list.SetPosition(kItemListButtonCenterPosition.x, kItemListButtonCenterPosition.y);
        Object& top = *buttons.Child("EventTopButton");
        // The event button takes the middle, at its old height. The labels below advertise another
        // play, so they are skipped.
        if (isComplete) return top.SetPosition(0, top.Position().y);
        const bool isFree = gachaPlay->freePlayFlag == 1;
        SetTextOrHide(
            buttons, "GachaPlayButton/FreeGachaObject",
            isFree ? fmt::format(Message::GachaEventDiscountFreePlay, gachaPlay->freePlayCount) : "");
        // A free next play hides the coupon hint, even if there are coupons.
        SetTextOrHide(buttons, "EventTopButton/CouponBalloon",
                      !isFree && gachaPlay->couponFlag ? Message::GachaEventCouponBalloon : "");
    }

    void OnClickItemIcon(const GetItemInfoDto& item) {
        // Copies both values, because the popup closes long after this method has returned and the
        // item may be gone.
        const auto closed = [series = gachaSeriesId_, kind = item.itemType] {
            GachaEventHelper::ShowBonusChancePopupItemClose(series, true, kind);
        };
        GachaItemDetailPopup::Open(item, true, GachaMusic::PathOfEventMusic(gachaSeriesId_), closed);
    }

    void ShowMeter(int count) const {
        GachaWidgets::ShowMeter(*page->Child("Meter"), count, gachaPlay->status.maxGetCount);
    }

    // Read from the session in OnCreate. The music, the offers and the next play all use it.
    int gachaSeriesId_ = 0;
};

const auto type = ComponentType<GachaEventResultSceneController>("GachaEventResultSceneController")
                      .Field("effectController", &GachaEventResultSceneController::effectController)
                      .Field("page", &GachaEventResultSceneController::page)
                      .Method("OnGachaPlayButton", &GachaEventResultSceneController::OnGachaPlayButton)
                      .Method("OnEventTopButton", &GachaEventResultSceneController::OnEventTopButton)
                      .Method("OnItemListButton", &GachaEventResultSceneController::OnItemListButton)
                      .Method("OnSkipButton", &GachaEventResultSceneController::OnSkipButton);

}  // namespace
