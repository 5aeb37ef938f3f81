// Readers with a plan can take some whole stories each month.
#include "sample/server/page_data.h"
#include "sample/server/readers/plans.h"
#include "sample/server/stories/offers.h"

namespace {

using namespace Sample;

// The app gets these values as plain numbers, from kUsed as 0 to kNotForMembers as 3, so their
// order mustn't change.
enum Status { kUsed, kLimit, kUsedBefore, kNotForMembers };  // results for the app

// Spends a ticket only after each check has passed. Ownership is checked first, so a reader who
// already has the story gets kUsedBefore even with no tickets left.
Status Use(Request& request, int story) {
    if (Owns(request.user, Goods::Story, story)) return kUsedBefore;
    const auto offer = OfferOf(request, story);
    if (!offer || !offer->IsSoldWhole()) return kNotForMembers;
    if (CountStoryTickets(request.user, request.catalogue) < 1) return kLimit;
    UseStoryTicket(request, story);
    return kUsed;
}

const CallHandler use(CairnConfig::API_POST_TICKET_USE, [](Request& request) -> Json::Object {
    return {{"status", static_cast<int>(Use(request, request.Number("m_gstory_id")))}};
});

// The bonuses that readers can choose for each month of a custom plan: points, hearts, or some of both.
Json::Array WaysOf(const Request& request, const ShopItem& plan) {
    Json::Array ways;
    // A way belongs to a plan if its m_item_id equals the plan's item_id. One plan can have
    // several ways, and each becomes one line of text.
    for (const Json::Value& value : ShopList(request.catalogue, "new_subscription_select_info")) {
        const ShopItem way{"", value.as_object()};
        if (way.Number("m_item_id") != plan.Number("item_id")) continue;
        std::vector<std::string> parts;
        // The field names are put together from both loops, as in "charge_point" or "bonus_heart".
        // With charge_point 100, free_point 20, bonus_point 0 and hearts that add up to 2, the
        // text is "120ptと♥2". A sum of 0 leaves its part out, and the "と" with it. The format
        // comes from a variable, so it needs fmt::runtime.
        for (const auto& [what, text] : {std::pair{"point", "{}pt"}, {"heart", "♥{}"}}) {
            int sum = 0;
            for (const char* kind : {"charge", "free", "bonus"})
                sum += way.Number(fmt::format("{}_{}", kind, what));
            if (sum > 0) parts.push_back(fmt::format(fmt::runtime(text), sum));
        }
        ways.emplace_back(fmt::format("{}", fmt::join(parts, "と")));
    }
    return ways;
}
// Plans for which WaysOf finds nothing are left out, so the page shows only those with a choice of
// bonus.
Json::Array CustomPlans(const Request& request) {
    Json::Array plans;
    for (const Json::Value& value : ShopList(request.catalogue, "subscribe_item")) {
        const ShopItem plan{"", value.as_object()};
        if (Json::Array ways = WaysOf(request, plan); !ways.empty())
            plans.push_back({{"name", plan.record.at("name")}, {"ways", std::move(ways)}});
    }
    return plans;
}

// The page about plans lists the stories that the reader could take.
const PageDataProvider plans("/webview/shop_plan.php", [](Request& request) -> Json::Object {
    Json::Array whole, free;
    for (const Offer& offer : request.catalogue.Read<std::vector<Offer>>("offers")) {
        const auto place = request.catalogue.FindStory(offer.storyId);
        // Skips offers whose story isn't in the catalogue, since the name below needs it, and
        // stories that the reader owns.
        if (!place || Owns(request.user, Goods::Story, offer.storyId)) continue;
        const std::string name = fmt::format("{} {}", place->title->name, place->story->name);
        // The two conditions are independent, so a story can be in both lists, in one or in
        // neither.
        if (offer.IsSoldWhole()) whole.emplace_back(name);
        if (offer.isForMembers) free.emplace_back(name);
    }
    return {{"custom", CustomPlans(request)}, {"whole", whole}, {"free", free}};
});

}  // namespace
