// Offers a plan to readers who have spent as much in this month as a plan costs.

#include "sample/server/readers/plans.h"

namespace {

using namespace Sample;

const HomeReplyAddition offer([](Request& request) -> Json::Object {
    const auto isPaidFor = [paid = PaidThisMonth(request)](const Json::Value& plan) {
        return ShopItem{"", plan.as_object()}.Number("price") <= paid;
    };
    const bool wouldGain = std::ranges::any_of(ShopList(request.catalogue, "subscribe_item"), isPaidFor);
    if (!wouldGain || HasPlan(request)) return {};
    return {{"home", {{"subscription_popup_url", "/webview/plan_offer.php"}}}};
});

}  // namespace
