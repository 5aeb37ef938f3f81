/*
 * Pays out login sets that were bought in the shop, one day at a time, and keeps each payment's
 * details until the home screen has shown them. GiveLoginSetPoints picks the orders that are due
 * today and lets PayDay grant and count. TakeUnshownLoginSetPoints then hands out the stored
 * details and empties their list.
 */
#include "sample/server/readers/login_sets.h"

#include "core/json/number.h"
#include "sample/server/readers/shop_orders.h"

namespace {

using namespace Sample;

constexpr char kVisits[] = "login_sets";    // order -> number of days on which it has given points
constexpr char kNews[] = "login_set_news";  // order -> latest points that the home screen hasn't shown yet
constexpr char kReason[] = "雨の夜のログインセット";

struct LoginSet : Json::Record {
    std::string product = Needed("product");
    int days = Needed("days"), points = Needed("points"), completeHearts = Needed("complete_hearts");
};

// Counts midnights, not spans of 24 hours: an order from 23:00 is one day old at 01:00.
int DaysSince(const Order& order, DateTime now) {
    using namespace std::chrono;
    return static_cast<int>((floor<days>(now) - floor<days>(order.time)).count());
}

// Gives the day's points. Readers who have opened the app on every day of the set also get hearts on its last
// day.
Json::Object PayDay(Request& request, const LoginSet& set, const Order& order) {
    Json::Value& visits = StatePart(request.user, kVisits)[order.id];
    // `count` is the number of days paid, including this one, and `day` is today's place in the
    // set. They are equal only while no day was missed.
    const int count = Json::To<int>(visits) + 1, day = DaysSince(order, request.now);
    visits = count;
    Json::Array items{
        {{"item_type", 1}, {"login_count", count}, {"add_point", set.points}, {"add_heart", 0}}};
    Grant(request, Currency::Point, set.points, kReason);
    if (count == set.days) {
        items.push_back(
            {{"item_type", 3}, {"login_count", count}, {"add_point", 0}, {"add_heart", set.completeHearts}});
        Grant(request, Currency::Heart, set.completeHearts, kReason);
    }
    // On day 3 of 7 with 3 days paid, 4 remain until the complete bonus. With only 2 paid it can't
    // be reached any more, so the countdown is 0.
    return {{"start_date", Dates::DayText(order.time + std::chrono::days(1))},
            {"end_date", Dates::DayText(order.time + std::chrono::days(set.days))},
            {"count_down_total_bonus", 0},
            {"count_down_complete_bonus", count == day ? set.days - count : 0},
            {"item_list", items}};
}

}  // namespace

namespace Sample {

void GiveLoginSetPoints(Request& request) {
    const auto& set = request.catalogue.Read<LoginSet>("login_set");
    std::vector<Order> due = Orders(request.user);
    std::erase_if(due, [&](const Order& order) {
        const int day = DaysSince(order, request.now);
        // The day of the order is day 0 and gives nothing.
        return order.productId != set.product || day < 1 || day > set.days;
    });
    const auto isOfToday = [&](const LedgerEntry& booking) {
        return booking.reason == kReason && Dates::DateNumber(booking.time) == Dates::DateNumber(request.now);
    };
    // A ledger entry with this reason marks today as paid for all sets together, so this check
    // must come before the loop and not inside it.
    if (due.empty() || std::ranges::any_of(Ledger(request.user), isOfToday)) return;
    for (const Order& order : due) StatePart(request.user, kNews)[order.id] = PayDay(request, set, order);
}

Json::Array TakeUnshownLoginSetPoints(Request& request) {
    const std::string today = Dates::DayText(request.now);
    Json::Array news;
    for (auto&& [order, day] : std::exchange(StatePart(request.user, kNews), {})) {
        // After the set's last day there is nothing left to count down to.
        const bool isOver = Json::TextOf(day.at("end_date")) < today;
        if (isOver) day.at("count_down_complete_bonus") = 0;
        news.push_back(day);
    }
    return news;
}

}  // namespace Sample
