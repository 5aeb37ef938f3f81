/*
 * Opens the gacha screens and popups for other features, and passes what a scene needs through the
 * session. At the start it also sets the hook through which others can trigger the plan's offer.
 */
#include "core/storage/session_data.h"
#include "gacha/bonus/gacha_event_helper.h"
#include "gacha/detail/gacha_item_detail_popup.h"
#include "gacha/roulette/roulette_popup.h"
#include "interfaces/gacha.h"
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"
#include "shell/scenes/common_scene_manager.h"

void Gacha::OpenEvent(int eventId) {
    SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID, eventId);
    CommonSceneManager::Go(SceneName::GachaEventTopScene);
}

void Gacha::OpenList() {
    // Drops the stored tab, so that one from an earlier visit doesn't carry over.
    SessionData::Delete(SessionDataKey::GACHA_EVENT_LIST_SCENE_DISPLAY_TAB);
    CommonSceneManager::Go(SceneName::GachaEventListScene);
}

void Gacha::ShowItem(int itemId, bool isOwned, bool isPreview, std::string bgm) {
    GachaItemDetailPopup::Open(itemId, isOwned, isPreview, std::move(bgm));
}

void Gacha::ShowRoulette(std::function<void()> closed) { RoulettePopup::Open(std::move(closed)); }

// The event's ID is read at each call and not when the hook is set, so it is the current one.
static const AtStart bindings([] {
    featureHooks->TryOfferBonusChance = [] {
        return GachaEventHelper::TryShowOffer(
            SessionData::Get<int>(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID));
    };
});
