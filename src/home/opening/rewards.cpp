#include "home/opening/rewards.h"

#include "core/net/prefab_paths.h"
#include "core/storage/session_data.h"
#include "home/cards.h"
#include "home/home.h"
#include "home/opening/popups.h"
#include "shared/home/home_dao.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

void Rewards::ShowGranted(bool isRenewed) {
    const auto& rewards = User().getRewardInfoList;
    if (rewards.empty() || (isRenewed && User().rewardDataCount <= 0)) return;
    // It has a frame of its own: another one would lie over it.
    if (auto* card = OpenCard<RewardCard>(CairnConfig::POPUP_REWARD_GET)) card->showPopup(rewards.front());
}

Task<> Rewards::ShowBirthdayCoupons() {
    const auto coupons = HomeData().birthdayCouponList;
    for (const BirthdayCouponListDto& coupon : coupons) {
        const Closing closing;
        auto* card = OpenCard<RewardCard>(CairnConfig::POPUP_REWARD_GET, closing.Note());
        if (!card) co_return;
        card->showBirthdayPopup(coupon);
        co_await closing.Wait();
    }
    EditHomeData().ResetBirthdayCouponList();
}

void Rewards::ShowBonusChance() {
    const int series = HomeData().bonusPopupDisplayGachaId;
    if (series <= 0) return;
    auto* card = OpenCard<BonusChanceCard>(CairnConfig::POPUP_MYROOM_BONUS_CHANCE);
    if (!card) return;
    EditHomeData().bonusPopupDisplayGachaId = 0;
    card->ShowPopup(series);
}

Task<> Rewards::ExchangeForDailyFree(int dailyFreeId) {
    const std::optional<bool> hasCome = co_await homeOffers->BringNextCharacter(dailyFreeId);
    if (!hasCome) co_return;
    if (!*hasCome) {
        co_await CommonPopupManager::Tell(Message::DataError);
        co_await CommonSceneManager::LoadScene(SceneName::TopScene);
        co_return;
    }
    SessionData::Set(SessionDataKey::DAILY_FREE_EFFECT_START_FLAG, true);
    homeOffers->ShowDailyFreePopup(dailyFreeId);
}
