/*
 * Reloads the reader's data after a purchase and bases at most one follow-up on it: a message or
 * the scene of an event.
 */
#include "shop/plans/joining.h"

#include "core/storage/session_data.h"
#include "shell/calls/refresh_user.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shop/texts.h"
#include "state/user/user_dao.h"

Task<bool> Joining::RefreshUser() {
    const Json::Tree reader = co_await CommonWebRequest::RefreshUser();
    co_return reader != nullptr;
}

Task<> Joining::ShowOutcome(Component& screen, Purchases::Result result) {
    const bool isKnown = co_await RefreshUser();
    // Without a reply, don't say that the plan has expired: the reader might pay again.
    if (!isKnown) co_return;
    // Membership is checked before the result, so an expired plan is reported as expired even when
    // the result is `SUB_NORMAL`.
    if (!User().IsMember()) {
        co_await CommonPopupManager::Tell(Message::ShopSubscribeExpired);
    } else if (result == Purchases::Result::SUB_NORMAL) {
        co_await CommonPopupManager::Tell(Message::ShopSubscribeDeprivation);
    } else if (User().bonusPlayGachaSeriesId > 0) {
        // The exchange reads the ID and resets it to 0 in one step, so the same data can't open
        // the event twice.
        SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID,
                         std::exchange(EditUser().bonusPlayGachaSeriesId, 0));
        co_await Join(screen.Start(CommonSceneManager::LoadScene(SceneName::GachaEventTopScene)));
    }
}
