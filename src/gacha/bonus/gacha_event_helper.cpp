/*
 * Keeps a requested offer as a flag in the session until a fitting moment. RequestOffer sets the
 * flag; the other functions each check their own occasion and then go through
 * ShowBonusChancePopup, which clears it. One request therefore leads to one offer at most.
 */
#include "gacha/bonus/gacha_event_helper.h"

#include "core/storage/session_data.h"
#include "interfaces/myroom.h"
#include "platform/enum_names.h"
#include "platform/scene/scenes.h"
#include "shell/names/scene_name.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

namespace {

constexpr float kPause = 0.3f;  // seconds between the scene's start and the offer

bool IsPending() { return !User().IsMember() && SessionData::Get<int>(MYROOM_BONUS_POPUP_DISPLAY_FLAG) == 1; }

void ShowBonusChancePopup(int gachaSeriesId) {
    // Checked here too, because ShowBonusChancePopupItemClose doesn't check it, and after the
    // pause at a scene's start the offer may already have been shown.
    if (!IsPending()) return;
    SessionData::Set(MYROOM_BONUS_POPUP_DISPLAY_FLAG, 0);
    Room::OfferPlanForMorePlays(gachaSeriesId);
}

}  // namespace

void GachaEventHelper::RequestOffer() { SessionData::Set(MYROOM_BONUS_POPUP_DISPLAY_FLAG, 1); }

bool GachaEventHelper::TryShowOffer(int gachaSeriesId) {
    const std::string& scene = Scenes::Active();
    const bool isOnEvent = scene == EnumName(SceneName::GachaEventResultScene) ||
                           scene == EnumName(SceneName::GachaEventItemListScene);
    if (gachaSeriesId == 0 || !isOnEvent || !IsPending()) return false;
    ShowBonusChancePopup(gachaSeriesId);
    return true;
}

void GachaEventHelper::ShowBonusChancePopupItemClose(int gachaSeriesId, bool isOwned,
                                                     GACHA_ITEM_TYPE itemType) {
    if (gachaSeriesId != 0 && isOwned && itemType != GACHA_ITEM_TYPE::STORY)
        ShowBonusChancePopup(gachaSeriesId);
}

Task<> GachaEventHelper::ShowBonusChancePopupSceneStart(int gachaSeriesId) {
    if (gachaSeriesId == 0 || User().IsMember()) co_return;
    const bool wasReading = SessionData::Get<int>(GACHA_ITEM_DETAIL_STORY_PLAY_FLAG) == 1;
    if (!wasReading) co_return;
    // Cleared even if no offer is pending, so that one return from a story isn't counted again at
    // the next scene.
    SessionData::Set(GACHA_ITEM_DETAIL_STORY_PLAY_FLAG, 0);
    if (!IsPending()) co_return;
    co_await Seconds{kPause};
    ShowBonusChancePopup(gachaSeriesId);
}
