// Which coupons a reader has, and for what.

#include "sample/server/coupons.h"

namespace {

using namespace Sample;

// For a story that isn't the reader's yet: each under its number.
Json::Object ForStory(const Request& request, int story) {
    Json::Object coupons;
    for (const auto kind : {Coupon::ForStory, Coupon::Ticket})
        for (const Coupon& coupon : UsableCoupons(request, kind, story))
            coupons[std::to_string(coupon.id)] = RecordOf(request, coupon);
    return coupons;
}

const Call forStory(CairnConfig::API_GET_COUPON_LIST, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("m_gstory_id"));
    const auto offer = place ? OfferOf(request, place->story->id) : std::nullopt;
    if (!offer || !offer->IsSoldWhole()) return {{"coupon_list", Json::Array()}};
    return {{"coupon_list", ForStory(request, place->story->id)},
            {"m_exchange_get_item_id", ItemOf(*place, true)}};
});

}  // namespace
