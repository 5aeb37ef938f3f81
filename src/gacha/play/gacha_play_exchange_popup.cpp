/*
 * Confirms a play, pays for it and chooses the next scene. Open hands the play to ShowPopup, which
 * fills in the price and the stored choice about the animation. Confirming runs PayAndPlay: it
 * offers the shop if hearts are lacking, otherwise calls the server through GachaPlayDao and
 * leaves by a route that depends on the outcome. OpenNextScene handles an answer, which can still
 * be a refusal.
 */
#include "gacha/play/gacha_play_exchange_popup.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "gacha/play/hearts.h"
#include "gacha/texts.h"
#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

using PrefsDataKey::GACHA_EVENT_SKIP_EFFECT;

namespace {

// Shows the message, then opens the scene. Await this until the scene ends: otherwise, another tap could pay
// again.
Task<> Leave(std::string message, SceneName scene) {
    co_await CommonPopupManager::Tell(message, {Message::OK, CommonPopupManager::ClosePopup});
    co_await CommonSceneManager::LoadScene(scene);
}

}  // namespace

void GachaPlayExchangePopup::Open(GachaPlay play) {
    CommonPopupManager::ShowPopup<GachaPlayExchangePopup>("Prefabs/Popup/GachaEvent/GachaPlayExchangePopup")
        ->ShowPopup(std::move(play));
}

void GachaPlayExchangePopup::ShowPopup(GachaPlay play) {
    play_ = std::move(play);
    // Stored as text: "1" means skip, and any other value leaves the box unchecked.
    skipEffectFlag_ = Tacet::TcPermanentData::GetData(GACHA_EVENT_SKIP_EFFECT) == "1";
    ShowSkipEffect();
    const int hearts = User().Heart(), price = play_.Price();
    if (play_.coupon) {
        SetText(Host(), "MessageLabel", fmt::format(Message::GachaEventPlayCouponLabel, play_.coupon->name));
        SetText(Host(), "UseHeartLabel", fmt::format(Message::GachaEventUseCoupon, price, hearts));
    } else {
        SetText(Host(), "MessageLabel", Message::GachaEventPlayLabel);
        // With 50 hearts and a price of 30, this shows 50 and 20, the number before and after. The
        // coupon text above takes the price and the present number instead.
        SetText(Host(), "UseHeartLabel", fmt::format(Message::GachaEventUseHeart, hearts, hearts - price));
    }
}

void GachaPlayExchangePopup::OnSkipEffectCheck() {
    skipEffectFlag_ = !skipEffectFlag_;
    // Saved at once, so the choice is kept even if the reader closes the popup without playing.
    Tacet::TcPermanentData::SetData(GACHA_EVENT_SKIP_EFFECT, skipEffectFlag_ ? "1" : "0");
    ShowSkipEffect();
}

void GachaPlayExchangePopup::ShowSkipEffect() const {
    Host()
        .Child("SkipEffectCheck")
        ->Get<Sprite>()
        ->SetPictureName(skipEffectFlag_ ? "btn_check_on" : "btn_check_off");
}

// StartOnce keeps a second tap from paying again while the first payment is still running.
void GachaPlayExchangePopup::OnGachaPlayExecute() { StartOnce(PayAndPlay()); }

Task<> GachaPlayExchangePopup::PayAndPlay() {
    if (User().Heart() < play_.Price()) {
        const bool isBack = co_await GachaHearts::OfferShop(play_.eventId, play_.Price());
        if (isBack)
            ShowPopup(play_);  // shows the new number of hearts; the reader has to confirm again
        else
            CommonPopupManager::Close(Host());
        // Nothing has been paid on this path, whether or not the reader went to the shop.
        co_return;
    }
    const GachaPlayDao::Outcome outcome = co_await GachaPlayDao::Using(play_);
    // A lost answer may still have counted as a play, so the reader is told and sent to the item
    // list instead of trying again here.
    if (outcome == GachaPlayDao::Outcome::Lost)
        co_await Leave(Message::GachaPlayCounted, SceneName::GachaEventItemListScene);
    else if (outcome == GachaPlayDao::Outcome::Answered)
        co_await OpenNextScene();
    else
        co_await CommonSceneManager::LoadScene(SceneName::GachaEventTopScene);  // reloads the price
}

Task<> GachaPlayExchangePopup::OpenNextScene() {
    // The server can answer without allowing the play. GetRefusal then supplies both the message
    // and the scene to open.
    if (gachaPlay->playStatus != GachaPlayDao::PlayStatus::Possible) {
        const auto [text, scene] = gachaPlay->GetRefusal();
        co_return co_await Leave(text, scene);
    }
    const bool showsEffect = !skipEffectFlag_ && !gachaPlay->getItemInfoList.empty();
    co_await CommonSceneManager::LoadScene(showsEffect ? SceneName::GachaEventPlayScene
                                                       : SceneName::GachaEventResultScene);
}

void GachaPlayExchangePopup::OnCloseButton() {
    // The popup has to stay while PayAndPlay runs, since that task belongs to it and still has to
    // open the next scene.
    if (!IsBusy()) CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<GachaPlayExchangePopup>("GachaPlayExchangePopup")
                             .Method("OnGachaPlayExecute", &GachaPlayExchangePopup::OnGachaPlayExecute)
                             .Method("OnSkipEffectCheck", &GachaPlayExchangePopup::OnSkipEffectCheck)
                             .Method("OnCloseButton", &GachaPlayExchangePopup::OnCloseButton);
