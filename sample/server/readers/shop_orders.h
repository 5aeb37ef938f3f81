// A reader's orders in the shop. The sum paid in a month, the plans (plans.h) and the running ticket are
// derived from them.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

// Key in the user's state, set when the reader first opens the shop.
inline constexpr char kShopVisit[] = "shop_first_visit";

// A purchase for money.
struct Order {
    std::string id, productId;
    int price = 0;  // yen
    DateTime time;
    std::string renewedOrderId;  // for a later month of a plan: id of the plan's first order
    bool isCancelled = false;
};
std::vector<Order> Orders(const User& user);  // oldest first
bool HasOrder(const User& user, std::string_view id);
void AddOrder(User& user, const Order& order);
void CancelOrder(User& user, std::string_view id);  // for plans only
int CountOrders(const User& user, std::string_view product);
int PaidThisMonth(const Request& request);  // yen

// Returns a list from the shop's content file, such as "point_item". Only the developer tools sell the items
// of "developer_item".
Json::Array ShopList(const Catalogue& catalogue, std::string_view list);

// Cheaper points, sold once in a reader's first week.
struct LimitedPack {
    int itemId = 0, points = 0, price = 0;  // price: in yen
    DateTime end;
};
// The pack that new readers can buy. Nothing if they can't buy it any more.
std::optional<LimitedPack> BeginnersSet(const Request& request);

// An item from one of the lists in the shop's content file.
struct ShopItem {
    std::string list;  // name of the list; only FindShopItem sets it
    Json::Object record;
    int Number(std::string_view key) const;  // a field of the record; 0 if it is missing
};
std::optional<ShopItem> FindShopItem(const Catalogue& catalogue, std::string_view product);

// Adds a ticket whose time hasn't started. It starts when a screen first shows the ticket, or when the reader
// starts a story. Otherwise it could run before they know of it. `ticket` is the order's id or, for a
// beginner's ticket, its key in the user's state.
void AddUnstartedTicket(User& user, std::string_view ticket);
void StartTickets(Request& request);
// When the ticket's time began, or the current time if it hasn't begun yet. Nothing if the ticket was never
// passed to AddUnstartedTicket.
std::optional<DateTime> TicketStart(const Request& request, std::string_view ticket);
// The bought ticket that ends last, in the format of "unlimited_ticket_info". Nothing if the reader never
// bought one.
std::optional<Json::Object> LatestTicket(const Request& request);

// Gives the points and hearts that the item's record lists, bought and free ones.
void GrantPointsAndHearts(Request& request, const ShopItem& from, std::string_view what);

}  // namespace Sample
