#include "shop/data/subscription_select_dao.h"

#include "shell/calls/common_web_request.h"

Task<std::optional<BonusKind>> SubscriptionSelectDao::Using(int selectId) {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_POST_SUBSCRIPTION_SELECT,
                                                           {{"m_subscription_select_id", selectId}});
    if (!data) co_return std::nullopt;
    Json::Reader reply(*data, "plan bonus");
    co_return reply.Nullable("subscription_select_type").Or(BonusKind::None);
}
