/*
 * Answers from the shop lists in ShopDao and, for plans, from the counters of the user.
 */
#include "app/sample_products.h"

#include "shop/data/shop_dao.h"
#include "state/user/user_dao.h"

Sample::Store::Product SampleProducts::FindProduct(const std::string& id) {
    const ShopDao& shop = ShopDao::Data();
    Sample::Store::Product product{id, id};
    // Leaves the product alone if the list lacks the id. If several lists have it, the last one
    // searched wins, so a plan takes precedence.
    const auto look = [&](const auto& items, bool isPlan) {
        const auto found = std::ranges::find(items, id, &ShopItemDto::productId);
        if (found != items.end()) product.price = found->price, product.isPlan = isPlan;
    };
    look(shop.pointItemList, false);
    look(shop.heartItemList, false);
    look(shop.unlimitedTicketItemList, false);
    look(shop.subscribeItemList, true);
    return product;
}

bool SampleProducts::IsPlanRunning(const Sample::Store::Order& order) {
    const std::vector<PlanDto>& plans = ShopDao::Data().subscribeItemList;
    const auto plan = std::ranges::find(plans, order.productId, &ShopItemDto::productId);
    if (plan == plans.end()) return true;
    // Plans of type OLD share one counter; the others are counted for each item.
    return plan->type == SubscribeItemType::OLD ? User().normalSubscribeContinueCount > 0
                                                : User().GetCustomPlanCountByItemId(plan->itemId) > 0;
}
