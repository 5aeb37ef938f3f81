// Credits purchases that the reader has made at the server's account service for several apps (passport).
// This happens when the app starts, or when the reader returns to it.

#include "sample/server/stories/coupons.h"

namespace {

using namespace Sample;

constexpr int kNothing = 3, kPoints = 300, kHearts = 2;
constexpr int kStory = 201, kCoupon = 501, kCoupons = 2;

// The points that the reader gets instead of the story if they already own it; otherwise 0.
int Worth(const Request& request) {
    const auto offer = OfferOf(request, kStory);
    return offer && Owns(request.user, Goods::Story, kStory) ? offer->PriceWithoutSale() : 0;
}

Json::Array GiveItems(Request& request) {
    Json::Array items;
    const auto place = request.catalogue.FindStory(kStory);
    if (place && !Owns(request.user, Goods::Story, kStory)) {
        SetOwned(request.user, Goods::Story, kStory);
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
    Json::Object& before = StatePart(request.user, "credited");
    if (status == 0 || before.contains("all")) return {};
    before["all"] = 1;
    Json::Object result{{"status", status}, {"point", 0}, {"heart", 0}, {"bonus_flag", 0}};
    const bool hasItems = request.Setting("credited_items") == 1;
    if (hasItems) result["item_info"] = Json::Array();
    if (status != kNothing) {
        const int points = kPoints + (hasItems ? Worth(request) : 0);
        Grant(request, Currency::Point, points, "テセラ", true);
        Grant(request, Currency::Heart, kHearts, "テセラ", true);
        result["point"] = points;
        result["heart"] = kHearts;
        if (hasItems) result["item_info"] = GiveItems(request);
    }
    return {{"common_user_data", {{"result_outer_purchase", result}}}};
}
const ReplyAddition start(CairnConfig::API_COMEBACK_BONUS_REGIST, Credit);
const ReplyAddition back(CairnConfig::API_RESUME_CHECK, Credit);

}  // namespace
