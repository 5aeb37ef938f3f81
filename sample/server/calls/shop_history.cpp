/*
 * Answers the app's four history screens: points, hearts, plans and tickets. The first two are
 * read from the ledger, which has the changes of the balances, and the other two from the orders,
 * matched with the shop's items. Each list is built by inserting at the front, so it shows the
 * newest entry first as long as the ledger and the orders are kept oldest first.
 */
#include "sample/server/readers/plans.h"

namespace {

using namespace Sample;

// The app receives these values as the row's "data", so they must keep their numbers.
enum Source { kFree = 0, kPurchase = 1, kMonthly = 2 };

// Cuts the text after 16 characters; a shorter one would stay whole.
std::string Date(DateTime time) { return Dates::Text(time).substr(0, 16); }

// All changes of the points or hearts, newest first. Bought and free ones of the same purchase are in
// separate rows.
Json::Array Movements(const Request& request, Currency currency, const char* bought, const char* free) {
    // `bought` and `free` are the names of the row's fields, which differ between points and
    // hearts.
    Json::Array rows;
    for (const LedgerEntry& booking : Ledger(request.user)) {
        if (booking.currency != currency || booking.count == 0) continue;
        const bool isPurchase = booking.callPath == Tacet::TcAppConfig::PURCHASE_API;
        // The reason is checked before the call, so a plan's bonus counts as monthly even if it
        // was booked during a purchase.
        const Source source = booking.reason == kPlanBonus ? kMonthly : isPurchase ? kPurchase : kFree;
        // The sign moves into "type" and the amount is always positive: a count of -30 gives type
        // 1 and 30.
        rows.insert(rows.begin(), Json::Object{{"type", booking.count < 0 ? 1 : 0},
                                               {"data", static_cast<int>(source)},
                                               {bought, 0},
                                               {free, std::abs(booking.count)},
                                               {"date", Date(booking.time)},
                                               {"name", booking.reason}});
    }
    return rows;
}

const CallHandler points(CairnConfig::API_GET_POINT_HISTORY, [](Request& request) -> Json::Object {
    return {{"u_point_history", Movements(request, Currency::Point, "charge_point", "free_point")}};
});
// The hearts' second field is "heart_number", not a counterpart of "free_point".
const CallHandler hearts(CairnConfig::API_GET_HEART_HISTORY, [](Request& request) -> Json::Object {
    return {{"u_heart_history", Movements(request, Currency::Heart, "charge_heart", "heart_number")}};
});

const CallHandler plans(
    CairnConfig::API_GET_SUBSCRIPTION_STORY_HISTORY, [](Request& request) -> Json::Object {
        Json::Array rows;
        for (const Order& order : Orders(request.user)) {
            // Orders whose product the shop's content no longer has are left out, since the item
            // supplies the list and the name.
            const auto item = FindShopItem(request.catalogue, order.productId);
            // An order that names the order it renews is shown as a renewal, and one without as
            // the start of the plan.
            if (item && item->list == "subscribe_item")
                rows.insert(rows.begin(),
                            Json::Object{{"planname", item->record.at("name")},
                                         {"date", Date(order.time)},
                                         {"name", order.renewedOrderId.empty() ? "入会" : "更新"}});
        }
        return {{"u_subscription_history", rows}};
    });

const CallHandler tickets(
    CairnConfig::API_GET_UNLIMITED_TIKCET_HISTORY, [](Request& request) -> Json::Object {
        Json::Array rows;
        for (const Order& order : Orders(request.user)) {
            const auto item = FindShopItem(request.catalogue, order.productId);
            // The same orders as for the plans, but only those of tickets. "use_date" is the time
            // of the order, and the duration comes from the shop's item.
            if (item && item->list == "unlimited_ticket_item")
                rows.insert(rows.begin(), Json::Object{{"type", 1},
                                                       {"use_date", Date(order.time)},
                                                       {"name", item->record.at("name")},
                                                       {"limit_time_interval", item->Number("limit_time")}});
        }
        return {{"u_unlimited_ticket_history", rows}};
    });

}  // namespace
