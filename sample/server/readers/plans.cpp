/*
 * Treats certain shop orders as monthly plans: it finds those that run, books each month that has
 * begun and grants its bonus. The order that started a plan stays its anchor, and RenewPlans adds
 * one further order per month that points back to it. Bonuses are summed up per plan, and story
 * tickets are counted from all of a plan's orders, less the stories already taken.
 */
#include "sample/server/readers/plans.h"

#include "core/json/number.h"

namespace {

using namespace Sample;

constexpr char kTaken[] = "member_stories";  // keys: ids of stories that were taken with a plan's ticket
constexpr char kGains[] = "plan_gains";      // plan -> {"points", "hearts"}: the sum of its bonuses

// Moves to the last day of a month that is too short: January 31 plus one month is February 28 or
// 29. The time of day is kept. Callers count from the order's own time, so two months later it is
// March 31 again.
DateTime MonthsLater(DateTime time, int months) {
    using namespace std::chrono;
    const auto day = floor<days>(time);
    year_month_day date(day);
    date += std::chrono::months(months);
    if (!date.ok()) date = date.year() / date.month() / last;
    return local_days(date) + (time - day);
}

std::optional<ShopItem> FindPlan(const Catalogue& catalogue, std::string_view product) {
    const auto item = FindShopItem(catalogue, product);
    return item && item->list == "subscribe_item" ? item : std::nullopt;
}

// Orders that RenewPlans added name the order they renew and don't count as running. Otherwise
// each of them would start months of its own.
bool IsRunning(const Order& order) { return !order.isCancelled && order.renewedOrderId.empty(); }

}  // namespace

namespace Sample {

std::vector<HeldPlan> HeldPlans(const Request& request) {
    std::vector<HeldPlan> plans;
    for (const Order& order : Orders(request.user)) {
        const auto item = IsRunning(order) ? FindPlan(request.catalogue, order.productId) : std::nullopt;
        if (!item) continue;
        int months = 1;
        while (MonthsLater(order.time, months) <= request.now) ++months;
        plans.push_back(
            {item->Number("item_id"), item->Number("type"), months, MonthsLater(order.time, months)});
    }
    return plans;
}

// Looks at no date: a plan counts as held until its order is cancelled.
bool HasPlan(const User& user, const Catalogue& catalogue) {
    return std::ranges::any_of(Orders(user), [&](const Order& order) {
        return IsRunning(order) && FindPlan(catalogue, order.productId);
    });
}
bool HasPlan(const Request& request) { return HasPlan(request.user, request.catalogue); }

bool IsPlanRunning(const User& user, std::string_view order) {
    const auto orders = Orders(user);
    const auto found = std::ranges::find(orders, order, &Order::id);
    return found != orders.end() && IsRunning(*found);
}

void GrantPlanMonth(Request& request, const ShopItem& plan) {
    const int id = plan.Number("item_id");
    for (const Json::Value& value : ShopList(request.catalogue, "new_subscription_select_info")) {
        // A plan can have several bonuses to choose from; only the type that the reader has
        // selected is granted.
        const ShopItem choice{"", value.as_object()};
        if (choice.Number("m_item_id") != id || choice.Number("type") != BonusKind(request.user, id))
            continue;
        GrantPointsAndHearts(request, choice, kPlanBonus);
        // The sum so far has to be read first, because the assignment replaces the plan's whole
        // entry.
        const PlanGain before = TotalPlanGain(request.user, id);
        StatePart(request.user, kGains)[std::to_string(id)] = {
            {"points", before.points + choice.Number("bonus_point")},
            {"hearts", before.hearts + choice.Number("bonus_heart")}};
    }
}

PlanGain TotalPlanGain(const User& user, int planItemId) {
    const Json::Value* gain = StatePart(user, kGains).if_contains(std::to_string(planItemId));
    if (!gain) return {};
    return {Json::To<int>(gain->at("points")), Json::To<int>(gain->at("hearts"))};
}

void RenewPlans(Request& request) {
    struct Month {
        DateTime begin;
        std::string id;
        Order order;
        ShopItem plan;
    };
    const DateTime now = request.now;
    std::vector<Month> due;
    for (const Order& order : Orders(request.user)) {
        const auto plan = IsRunning(order) ? FindPlan(request.catalogue, order.productId) : std::nullopt;
        for (int month = 1; plan && MonthsLater(order.time, month) <= now; ++month) {
            std::string id = fmt::format("{}/{}", order.id, month);
            // The id joins order and month, such as "A/2" for the second month of order A. A month
            // that is already booked is skipped, so repeated calls grant nothing twice, and months
            // missed during a long absence are made up for.
            if (!HasOrder(request.user, id))
                due.push_back({MonthsLater(order.time, month), std::move(id), order, *plan});
        }
    }
    // The oldest month first, because several plans may be due for several months.
    std::ranges::stable_sort(due, {}, &Month::begin);
    for (const auto& [begin, id, order, plan] : due) {
        request.now = begin;  // so that the month's points expire at the right time
        GrantPlanMonth(request, plan);
        AddOrder(request.user, {.id = id,
                                .productId = order.productId,
                                .price = order.price,
                                .time = begin,
                                .renewedOrderId = order.id});
    }
    // The rest of the call needs the real time again.
    request.now = now;
}

// Also cancels the monthly orders from RenewPlans, because they carry the same product.
void CancelPlans(Request& request) {
    for (const Order& order : Orders(request.user))
        if (FindPlan(request.catalogue, order.productId)) CancelOrder(request.user, order.id);
}

int BonusKind(const User& user, int planItemId) {
    return Json::NumberIn(StatePart(user, "plan_bonus"), std::to_string(planItemId));
}

// Each order of a plan brings its tickets, also renewals and cancelled ones: a first order and two
// renewals with 1 story each make 3, and after one story is taken 2 are left.
int CountStoryTickets(const User& user, const Catalogue& catalogue) {
    int tickets = 0;
    for (const Order& order : Orders(user))
        if (const auto plan = FindPlan(catalogue, order.productId)) tickets += plan->Number("stories");
    return std::max(0, tickets - static_cast<int>(StatePart(user, kTaken).size()));
}

void UseStoryTicket(Request& request, int story) {
    // The story's id is the key, so taking the same story again uses no second ticket.
    StatePart(request.user, kTaken)[std::to_string(story)] = 1;
    SetOwned(request.user, Goods::Story, story);
}

}  // namespace Sample
