/*
 * Keeps a reader's orders and ticket starts in the user's state and derives the rest from them at
 * each call: sums, counts, the beginners' pack and the latest ticket. Products are looked up in
 * the catalogue's "shop" lists by product id. A ticket's order id joins the two maps: the order
 * says what was bought, and kBegins says when its time started.
 */
#include "sample/server/readers/shop_orders.h"

#include "core/json/field.h"
#include "core/json/number.h"
#include "sample/server/readers/newcomers.h"

namespace {

using namespace Sample;

// An order's record has kRenews and kCancelled only if they apply. Without them Orders gives an
// empty id and false.
constexpr char kOrders[] = "orders", kRenews[] = "renews", kCancelled[] = "ended";
constexpr char kBegins[] = "ticket_begins";  // ticket -> when it started; null before that

}  // namespace

namespace Sample {

std::vector<Order> Orders(const User& user) {
    std::vector<Order> orders;
    for (const auto& [id, value] : StatePart(user, kOrders)) {
        const Json::Object& order = value.as_object();
        const Json::Value* renews = order.if_contains(kRenews);
        orders.push_back({.id = id,
                          .productId = Json::TextOf(order.at("product")),
                          .price = Json::To<int>(order.at("price")),
                          .time = DateTime(std::chrono::seconds(order.at("time").as_int64())),
                          .renewedOrderId = renews ? Json::TextOf(*renews) : "",
                          .isCancelled = order.contains(kCancelled)});
    }
    return orders;
}

bool HasOrder(const User& user, std::string_view id) { return StatePart(user, kOrders).contains(id); }

// Adding an id again replaces its whole record, and a mark from CancelOrder goes with it.
void AddOrder(User& user, const Order& order) {
    Json::Object record{{"product", order.productId},
                        {"price", order.price},
                        {"time", order.time.time_since_epoch().count()}};
    if (!order.renewedOrderId.empty()) record[kRenews] = order.renewedOrderId;
    StatePart(user, kOrders)[order.id] = std::move(record);
}

// The record stays, so a cancelled order still counts in CountOrders and PaidThisMonth. An unknown
// id throws.
void CancelOrder(User& user, std::string_view id) {
    StatePart(user, kOrders).at(id).as_object()[kCancelled] = true;
}

int CountOrders(const User& user, std::string_view product) {
    return static_cast<int>(std::ranges::count(Orders(user), product, &Order::productId));
}

int PaidThisMonth(const Request& request) {
    // The division cuts off the last two digits: 20250301 and 20250314 both give 202503. The year
    // stays in the number, so the same month of another year doesn't match.
    const auto month = [](DateTime time) { return Dates::DateNumber(time) / 100; };
    int sum = 0;
    for (const Order& order : Orders(request.user))
        if (month(order.time) == month(request.now)) sum += order.price;
    return sum;
}

// A list that is missing or isn't an array comes back empty, so callers can loop over it without a
// check.
Json::Array ShopList(const Catalogue& catalogue, std::string_view list) {
    const auto& shop = catalogue.Read<Json::Object>("shop");
    const Json::Value* items = shop.if_contains(list);
    return items && items->is_array() ? items->get_array() : Json::Array();
}

std::optional<LimitedPack> BeginnersSet(const Request& request) {
    // The end itself is already too late: with a first day of 1 May, the pack is gone from 8 May
    // on.
    const DateTime end = FirstDay(request) + std::chrono::days(7);
    for (const Json::Value& each : ShopList(request.catalogue, "point_item")) {
        const ShopItem item{"", each.as_object()};
        // The first item with this field decides alone. If it is bought or its time is over, later
        // ones aren't tried.
        if (!item.record.contains("limited_item_info")) continue;
        if (end <= request.now || CountOrders(request.user, Json::TextOf(item.record.at("product_id"))) > 0)
            return std::nullopt;
        return LimitedPack{item.Number("m_item_id"), item.Number("amount") + item.Number("free_point"),
                           item.Number("price"), end};
    }
    return std::nullopt;
}

int ShopItem::Number(std::string_view key) const { return Json::NumberIn(record, key); }

// The lists are searched in this order and the first match wins. The list's name goes into the
// result because LatestTicket tells tickets from other goods by it.
std::optional<ShopItem> FindShopItem(const Catalogue& catalogue, std::string_view product) {
    for (const char* list :
         {"point_item", "heart_item", "unlimited_ticket_item", "subscribe_item", "developer_item"}) {
        for (const Json::Value& item : ShopList(catalogue, list)) {
            if (Json::TextOf(item.at("product_id")) == product) return ShopItem{list, item.as_object()};
        }
    }
    return std::nullopt;
}

void AddUnstartedTicket(User& user, std::string_view ticket) { StatePart(user, kBegins)[ticket] = nullptr; }

// Tickets that have started keep their time, so this can be called again and again.
void StartTickets(Request& request) {
    for (auto&& [ticket, begin] : StatePart(request.user, kBegins))
        if (begin.is_null()) begin = request.now.time_since_epoch().count();
}

std::optional<DateTime> TicketStart(const Request& request, std::string_view ticket) {
    const Json::Value* begin = StatePart(request.user, kBegins).if_contains(ticket);
    if (!begin) return std::nullopt;
    // An unstarted ticket thus keeps its full time: with a "limit_time" of 72, LatestTicket puts
    // its end 72 hours from now, whenever it is asked.
    return begin->is_null() ? request.now : DateTime(std::chrono::seconds(begin->as_int64()));
}

std::optional<Json::Object> LatestTicket(const Request& request) {
    std::optional<Json::Object> ticket;
    DateTime latest;
    int number = 0;
    for (const Order& order : Orders(request.user)) {
        const auto item = FindShopItem(request.catalogue, order.productId);
        if (!item || item->list != "unlimited_ticket_item") continue;
        // An order without an entry in kBegins counts from the time of purchase.
        const DateTime begin = TicketStart(request, order.id).value_or(order.time);
        const DateTime end = begin + std::chrono::hours(item->Number("limit_time"));
        // Counted before the comparison, so the id is the ticket's place among all ticket orders
        // found in the shop: the third gets 3, even if the second ends later and is the one
        // returned.
        ++number;
        // If two end at the same moment, the later order wins.
        if (end < latest) continue;
        latest = end;
        ticket = {{"m_unlimited_ticket_id", number},
                  {"ticket_use_status", request.now < end ? 1 : 2},
                  {"limit_time", Dates::Text(end)},
                  {"now_time", Dates::Text(request.now)},
                  {"limit_time_interval", item->Number("limit_time")},
                  {"ticket_name", item->record.at("name")}};
    }
    return ticket;
}

// Bought and free amounts are granted one by one because each needs its own isBought. A field that
// is missing reads as 0 and grants nothing.
void GrantPointsAndHearts(Request& request, const ShopItem& from, std::string_view what) {
    const auto grant = [&](Currency currency, const char* name, bool isBought) {
        const int count = from.Number(name);
        if (count > 0) Grant(request, currency, count, what, isBought);
    };
    grant(Currency::Point, "charge_point", true);
    grant(Currency::Point, "free_point", false);
    grant(Currency::Point, "bonus_point", false);
    grant(Currency::Heart, "charge_heart", true);
    grant(Currency::Heart, "free_heart", false);
    grant(Currency::Heart, "bonus_heart", false);
}

}  // namespace Sample
