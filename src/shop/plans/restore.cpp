// The buttons below the list of plans: for the terms, and to restore plans that the reader has paid for.
#include "interfaces/account.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/data/shop_dao.h"
#include "shop/plans/joining.h"
#include "shop/plans/plan_list.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

using Purchases::Result;

std::array<int, 5> PlanMonths() {
    const UserDao& user = User();
    return {user.normalSubscribeContinueCount,
            user.GetCustomPlanCountByItemId(MasterDao::getCustomLowPlanItemId()),
            user.GetCustomPlanCountByItemId(MasterDao::getCustomHighPlanItemId()),
            user.subscriptionContinuedMonths, user.newSubscriptionContinuedMonths};
}

}  // namespace

void PlanList::OnPolicyButton() {
    Account::ShowPolicy(CairnConfig::API_GET_POLICY, Message::TitlePolicyAgree);
}
void PlanList::OnPrivacyPolicyButton() {
    Account::ShowPolicy(CairnConfig::API_GET_PRIVACY_POLICY, Message::TitlePrivacyPolicyAgree);
}

// Runs on the popup, because the task would stop if this list were hidden.
void PlanList::OnRestore() { Screen().Start(RestoreTask()); }

Task<> PlanList::RestoreTask() {
    const bool isWanted =
        co_await CommonPopupManager::Ask(Message::ShopRestoreMessage, Message::Yes, Message::No);
    if (!isWanted) co_return;
    std::vector<std::string> ids;
    for (const PlanDto& plan : ShopDao::Data().subscribeItemList) ids.push_back(plan.productId);
    const std::array<int, 5> before = PlanMonths();
    bool isRestored = false, hasFailed = false;
    std::vector<std::string> owned = co_await Purchases::FindOwned(std::move(ids));
    // If the reader declines to try again, the title screen opens. So try all plans before asking.
    for (const bool asks : {false, true}) {
        for (const std::string& id : std::exchange(owned, {})) {
            const Result result = co_await Purchases::RestorePlan(id, asks);
            isRestored |= result == Result::NORMAL || result == Result::SUB_NORMAL;
            hasFailed |= result == Result::NONE;
            if (result == Result::ERROR_CORE) owned.push_back(id);
        }
    }
    const bool isKnown = !isRestored || co_await Joining::RefreshUser();
    if (!isKnown) co_return;
    if (!hasFailed && owned.empty())
        co_await CommonPopupManager::Tell(PlanMonths() == before ? Message::ShopSubscribeRestoreNone
                                                                 : Message::ShopSubscribeRestoreSuccess);
    co_await Screen().Refresh();
}
