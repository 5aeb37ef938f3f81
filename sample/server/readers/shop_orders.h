// What readers have ordered in the shop. All else follows from it: what was paid in a month, the plans that
// go on (plans.h), the ticket that runs.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

inline constexpr char kShopVisit[] = "shop_first_visit";  // in the user's state, once they have been there

struct Order {
    std::string id, product;
    int price = 0;  // yen
    DateTime time;
    std::string renews;    // the order of a plan, of which this is a later month
    bool isEnded = false;  // a plan that the reader has left
};
std::vector<Order> Orders(const User& user);  // oldest first
bool HasOrder(const User& user, std::string_view id);
void AddOrder(User& user, const Order& order);
void EndOrder(User& user, std::string_view id);
int TimesOrdered(const User& user, std::string_view product);
int PaidThisMonth(const Request& request);  // yen

// The shop's lists, as its content file has them: "point_item", "heart_item", "unlimited_ticket_item",
// "subscribe_item", and "developer_item" of what is only sold by the developers' tools.
Json::Array ShopList(const Catalogue& catalogue, std::string_view list);

// Points for less, once, in a reader's first week.
struct LimitedPack {
    int itemId = 0, points = 0, yen = 0;
    DateTime end;
};
std::optional<LimitedPack> BeginnersSet(const Request& request);

struct ShopItem {
    std::string list;
    Json::Object record;
    int Number(std::string_view key) const;
};
std::optional<ShopItem> FindShopItem(const Catalogue& catalogue, std::string_view product);

// A ticket for some hours runs from the first screen on that shows it, or from the first story: before that,
// nobody may have heard of it. `ticket`: its order or, for a beginner's, its name in the user's state.
void AwaitTicket(User& user, std::string_view ticket);
void BeginTickets(Request& request);
// Now, while it waits. Older ones have none.
std::optional<DateTime> BeginOf(const Request& request, std::string_view ticket);
// The one that ends last, as "unlimited_ticket_info" tells of it; nothing for a reader who has had none.
std::optional<Json::Object> LatestTicket(const Request& request);

// What a pack or a month brings, bought and free: the fields of its record say how many.
void GrantBoth(Request& request, const ShopItem& from, std::string_view what);

}  // namespace Sample
