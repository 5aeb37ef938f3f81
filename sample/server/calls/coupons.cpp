// Which coupons a reader has, and for what.

#include "sample/server/coupons.h"

namespace {

using namespace Sample;

const Call forStory(CairnConfig::API_GET_COUPON_LIST, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("m_gstory_id"));
    const auto offer = place ? OfferOf(request, place->story->id) : std::nullopt;
    if (!offer || !offer->IsSoldWhole()) return {{"coupon_list", Json::Array()}};
    return {{"coupon_list", StoryCoupons(request, place->story->id)},
            {"m_exchange_get_item_id", ItemOf(*place, true)}};
});

// A story's popup tells of them by itself.
const Addition inDetail(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const int story = request.Number("gstory_id");
    const auto offer = OfferOf(request, story);
    const bool isForSale = offer && offer->IsSoldWhole() && !Owns(request.user, Goods::Story, story);
    if (!isForSale) return {};
    return {{"story_coupon_list", StoryCoupons(request, story)}};
});

// All that the reader has, whether they can still be used or not.
const Addition owned(CairnConfig::API_GET_CAMPAIGN_TITLE, [](Request& request) -> Json::Object {
    Json::Array coupons;
    for (const Coupon& coupon : CouponsOf(request)) {
        Json::Object record = RecordOf(request, coupon);
        record["get_latest_date"] = coupon.received;
        record["caption"] = coupon.caption;
        coupons.push_back(record);
    }
    return {{"coupon_list", coupons}};
});

// A beginner's ticket: the one that waits, and the one that runs or has run.
const Addition tickets(CairnConfig::API_GET_COMMON_USER, [](Request& request) -> Json::Object {
    Json::Object reader;
    for (const Coupon& coupon : CouponsOf(request))
        if (coupon.kind == Coupon::Ticket) reader["beginner_ticket_data"] = RecordOf(request, coupon);
    return {{"common_user_data", reader}};
});
const Addition runningTicket([](Request& request) -> Json::Object {
    const Json::Object ticket = RunningTicket(request);
    if (ticket.empty()) return {};
    return {{"common_user_data", {{"used_beginner_ticket_data", ticket}}}};
});

}  // namespace
