// Whole stories for members: their plan brings some each month.
#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

constexpr char kTaken[] = "member_stories";                  // story -> 1
enum Status { kUsed, kLimit, kUsedBefore, kNotForMembers };  // of the answer

int TicketsOf(Request& request) {
    int tickets = 0;
    for (const Json::Value& value : ShopList(request.catalogue, "subscribe_item")) {
        const ShopItem item{"", value.as_object()};
        for (const HeldPlan& plan : HeldPlans(request))
            if (plan.itemId == item.Number("item_id")) tickets += plan.months * item.Number("stories");
    }
    return std::max(0, tickets - static_cast<int>(Part(request.user, kTaken).size()));
}

Json::Object Tickets(Request& request) {
    return {{"common_user_data", {{"member_story_ticket", TicketsOf(request)}}}};
}
const Addition tickets[] = {{CairnConfig::API_GET_COMMON_USER, Tickets},
                            {Tacet::TcAppConfig::PURCHASE_API, Tickets},
                            {CairnConfig::API_POST_TICKET_USE, Tickets}};

Status Use(Request& request, int story) {
    if (Owns(request.user, Goods::Story, story)) return kUsedBefore;
    const auto offer = OfferOf(request, story);
    if (!offer || !offer->IsSoldWhole()) return kNotForMembers;
    if (TicketsOf(request) < 1) return kLimit;
    Part(request.user, kTaken)[std::to_string(story)] = 1;
    Own(request.user, Goods::Story, story);
    return kUsed;
}

const Call use(CairnConfig::API_POST_TICKET_USE, [](Request& request) -> Json::Object {
    return {{"status", static_cast<int>(Use(request, request.Number("m_gstory_id")))}};
});

}  // namespace
