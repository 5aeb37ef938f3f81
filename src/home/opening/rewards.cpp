/*
 * Hands rewards from the reader's and the home's data to the features that show them, and clears
 * some of that data so that they aren't shown twice.
 */
#include "home/opening/rewards.h"

#include "home/screen/home_screen.h"
#include "interfaces/coupons.h"
#include "interfaces/dailyfree.h"
#include "interfaces/myroom.h"
#include "shared/home/home_dao.h"
#include "shell/popups/close_signal.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

void HomeOpeningRewards::ShowGrantedRewards() {
    // On the new home a filled list isn't enough: the count must be above zero too.
    if (User().getRewardInfoList.empty() || (HomeScreen::IsRenewed() && User().rewardDataCount <= 0)) return;
    Coupons::ShowRewards();
}

Task<> HomeOpeningRewards::ShowBirthdayCoupons() {
    const auto coupons = HomeData().birthdayCouponList;
    for (const BirthdayCouponListDto& coupon : coupons) {
        const CloseSignal closing;
        Coupons::ShowBirthdayCoupon(coupon, closing.AsCallback());
        co_await closing.Wait();
    }
    // Only after the last card is closed; the loop runs on a copy.
    EditHomeData().ResetBirthdayCouponList();
}

void HomeOpeningRewards::ShowBonusChance() {
    // Sets the id to 0 as it is read, so the same value doesn't lead to a second offer.
    if (HomeData().bonusPopupDisplayGachaId > 0)
        Room::OfferPlanForMorePlays(std::exchange(EditHomeData().bonusPopupDisplayGachaId, 0));
}

Task<> HomeOpeningRewards::ExchangeForDailyFree(int dailyFreeId) {
    const std::optional<bool> hasCome = co_await DailyFree::UnlockNextCharacter(dailyFreeId);
    // No value ends this quietly; false leads through an error message to the top scene.
    if (!hasCome) co_return;
    if (!*hasCome) {
        co_await CommonPopupManager::Tell(Message::DataError);
        co_await CommonSceneManager::LoadScene(SceneName::TopScene);
        co_return;
    }
    DailyFree::Show(dailyFreeId, true);
}
