// Sells points at a lower price in a new reader's first week. Near the end of that week, the home screen
// opens a page about it. Readers who open the app through a link are told earlier, from their second day on.

#include "core/net/api_paths.h"
#include "sample/server/page_data.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/shop_orders.h"

namespace {

using namespace Sample;

constexpr int kLastMorning = 9;  // hour of the last day at which the device shows a reminder

const HomeReplyAddition home([](Request& request) -> Json::Object {
    const auto set = BeginnersSet(request);
    if (!set || KnowsApp(request.user) || !IsTimeFor(NewFeature::BeginnersSet, request)) return {};
    return {{"home", {{"beginner_set_popup_url", {{"first", "/webview/beginners_set.php"}}}}}};
});

// Sets the device's reminder of the offer. From the reader's second day on, also tells the app to show the
// offer.
Json::Object FirstSteps(Request& request) {
    const auto set = BeginnersSet(request);
    if (!set || KnowsApp(request.user)) return {};
    const DateTime reminder = set->end - std::chrono::days(1) + std::chrono::hours(kLastMorning);
    Json::Object offer;
    if (reminder > request.now)
        offer["local_push_another"] = {{"limited_item_id", set->itemId},
                                       {"push_time", (reminder - request.now).count()}};
    if (IsTimeFor(NewFeature::Presents, request)) offer["beginner_flag"] = 1;
    return offer;
}
const ReplyAddition firstSteps(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, FirstSteps);

// Returns what this many points usually cost, at the rate of the shop's first pack.
int UsualYen(const Catalogue& catalogue, int points) {
    const ShopItem pack{"", ShopList(catalogue, "point_item").front().as_object()};
    return points * pack.Number("price") / pack.Number("amount");
}

const PageDataProvider page("/webview/beginners_set.php", [](Request& request) -> Json::Object {
    const auto set = BeginnersSet(request);
    if (!set) return {};
    return {{"points", set->points},
            {"yen", set->price},
            {"usualYen", UsualYen(request.catalogue, set->points)},
            {"lastDay", Dates::Format("{0}月{1}日", set->end - std::chrono::seconds(1))}};
});

}  // namespace
