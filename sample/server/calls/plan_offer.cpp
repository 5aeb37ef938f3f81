// Who spends more on points and hearts than a plan costs is told of the plans, once.

#include "sample/server/shop_orders.h"

namespace {

using namespace Sample;

constexpr int kPriceOfPlan = 1100;  // yen a month

Json::Object Offer(Request& request) {
    if (PaidThisMonth(request) < kPriceOfPlan || !HeldPlans(request).empty()) return {};
    return {{"home", {{"subscription_popup_url", "/webview/plan_offer.php"}}}};
}
const Addition homes[] = {{CairnConfig::API_GET_HOME, Offer}, {CairnConfig::API_GET_HOME_RENWEAL, Offer}};

}  // namespace
