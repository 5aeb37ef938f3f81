// What the reader has bought at the passport service comes with the next start, or when they return to the
// app.

#include "sample/server/stories/coupons.h"

namespace {

using namespace Sample;

// With status 3 the app still gets a result, but Credit grants no points or hearts, and GiveItems
// isn't called.
constexpr int kNothing = 3, kPoints = 300, kHearts = 2;
constexpr int kStory = 201, kCoupon = 501, kCoupons = 2;

// Gives the items and returns their names and counts for the reply. A story or coupon that the
// catalogue lacks is left out of both.
Json::Array GiveItems(Request& request) {
    Json::Array items;
    if (const auto place = request.catalogue.FindStory(kStory)) {
        Own(request.user, Goods::Story, kStory);
        items.push_back({{"item_name", place->story->name}, {"count", 1}});
    }
    for (const Coupon& coupon : request.catalogue.Read<std::vector<Coupon>>("coupons")) {
        if (coupon.id != kCoupon) continue;
        Grant(request, coupon, kCoupons);
        items.push_back({{"item_name", coupon.name}, {"count", kCoupons}});
    }
    return items;
}

Json::Object Credit(Request& request) {
    const int status = request.Setting("credited");
    Json::Object& before = Part(request.user, "credited");
    // The start and the return to the app share this mark, so whichever comes first takes the
    // credit and the other adds nothing. While the status is 0 no mark is set, so the credit can
    // still come later.
    if (status == 0 || before.contains("all")) return {};
    before["all"] = 1;
    if (status != kNothing) {
        Grant(request, Currency::Point, kPoints, "テセラ", true);
        Grant(request, Currency::Heart, kHearts, "テセラ", true);
    }
    Json::Object result{{"status", status},
                        {"point", status == kNothing ? 0 : kPoints},
                        {"heart", status == kNothing ? 0 : kHearts},
                        {"bonus_flag", 0}};
    // The reply has item_info only with this setting. For status 3 the list is there, but empty.
    if (request.Setting("credited_items") == 1)
        result["item_info"] = status == kNothing ? Json::Array() : GiveItems(request);
    return {{"common_user_data", {{"result_outer_purchase", result}}}};
}
const Addition start(CairnConfig::API_COMEBACK_BONUS_REGIST, Credit);
const Addition back(CairnConfig::API_RESUME_CHECK, Credit);

}  // namespace
