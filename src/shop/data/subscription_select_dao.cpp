/*
 * Posts the ID of the chosen bonus and parses the reply's data into a bonus kind, keeping a failed
 * call distinct from a reply that names no kind.
 */
#include "shop/data/subscription_select_dao.h"

#include "shell/calls/spend.h"

Task<std::optional<BonusKind>> SubscriptionSelectDao::Using(int bonusId) {
    const Payment chosen = co_await CommonWebRequest::Spend(CairnConfig::API_POST_SUBSCRIPTION_SELECT,
                                                            {{"m_subscription_select_id", bonusId}});
    if (!chosen.data) co_return std::nullopt;
    Json::Reader reply(*chosen.data, "plan bonus");
    co_return reply.Nullable("subscription_select_type").Or(BonusKind::None);
}
