/*
 * Counts a reader's coupons by laying their own changes over the content files. The state holds a
 * number only for coupons whose count has changed; CountOf falls back to the content for the
 * others, and the other functions here build on it.
 */
#include "sample/server/coupons.h"

#include "core/json/field.h"

namespace {
constexpr char kCoupons[] = "coupons";  // id -> how many the reader has, once that has changed
}

namespace Sample {

int CountOf(const Request& request, const Coupon& coupon) {
    const Json::Value* count = Part(request.user, kCoupons).if_contains(std::to_string(coupon.id));
    return count ? Json::To<int>(*count) : coupon.count;
}

std::vector<Coupon> CouponsOf(const Request& request) {
    auto coupons = request.catalogue.Read<std::vector<Coupon>>("coupons");
    std::erase_if(coupons, [&](const Coupon& coupon) { return CountOf(request, coupon) <= 0; });
    return coupons;
}

std::vector<Coupon> UsableCoupons(const Request& request, Coupon::Kind kind, int story) {
    auto coupons = CouponsOf(request);
    const std::string now = Dates::Text(request.now);
    std::erase_if(coupons, [&](const Coupon& coupon) {
        // Compared as text, which needs the year first and a fixed width, as in the default end.
        return coupon.kind != kind || coupon.end < now || !coupon.Fits(story);
    });
    return coupons;
}

void Grant(Request& request, const Coupon& coupon, int count) {
    // The right side runs first, so CountOf looks before [] can add an empty entry. With 3 in the
    // content, Take stores 2.
    Part(request.user, kCoupons)[std::to_string(coupon.id)] = CountOf(request, coupon) + count;
}
void Take(Request& request, const Coupon& coupon) { Grant(request, coupon, -1); }

Json::Object RecordOf(const Request& request, const Coupon& coupon) {
    return {{"m_get_item_id", coupon.id}, {"coupon_type", static_cast<int>(coupon.kind)},
            {"name", coupon.name},        {"count", CountOf(request, coupon)},
            {"start_date", coupon.start}, {"end_date", coupon.end},
            {"image_url", coupon.picture}};
}

}  // namespace Sample
