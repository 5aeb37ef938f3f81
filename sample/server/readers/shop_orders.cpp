#include "sample/server/readers/shop_orders.h"

#include "core/json/field.h"

namespace {

using namespace Sample;

constexpr char kOrders[] = "orders";

const Json::Object& OrdersOf(const User& user) {
    static const Json::Object none;
    const Json::Value* orders = user.state.if_contains(kOrders);
    return orders && orders->is_object() ? orders->get_object() : none;
}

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

}  // namespace

namespace Sample {

std::vector<Order> Orders(const User& user) {
    std::vector<Order> orders;
    for (const auto& [id, value] : OrdersOf(user)) {
        const Json::Object& order = value.as_object();
        orders.push_back({Json::TextOf(order.at("product")), Json::To<int>(order.at("price")),
                          DateTime(std::chrono::seconds(order.at("time").as_int64()))});
    }
    return orders;
}

bool HasOrder(const User& user, std::string_view id) { return OrdersOf(user).contains(id); }

void AddOrder(Request& request, std::string_view id, const Order& order) {
    Part(request.user, kOrders)[id] = {
        {"product", order.product}, {"price", order.price}, {"time", order.time.time_since_epoch().count()}};
}

int TimesOrdered(const User& user, std::string_view product) {
    return static_cast<int>(std::ranges::count(Orders(user), product, &Order::product));
}

int PaidThisMonth(const Request& request) {
    const auto month = [](DateTime time) { return Dates::Day(time) / 100; };
    int sum = 0;
    for (const Order& order : Orders(request.user))
        if (month(order.time) == month(request.now)) sum += order.price;
    return sum;
}

Json::Array ShopList(const Catalogue& catalogue, std::string_view list) {
    const auto shop = catalogue.Read<Json::Object>("shop");
    const Json::Value* items = shop.if_contains(list);
    return items && items->is_array() ? items->get_array() : Json::Array();
}

int ShopItem::Number(std::string_view key) const {
    const Json::Value* number = record.if_contains(key);
    return number ? Json::To<int>(*number) : 0;
}

std::optional<ShopItem> FindShopItem(const Catalogue& catalogue, std::string_view product) {
    for (const char* list :
         {"point_item", "heart_item", "unlimited_ticket_item", "subscribe_item", "developer_item"}) {
        for (const Json::Value& item : ShopList(catalogue, list)) {
            if (Json::TextOf(item.at("product_id")) == product) return ShopItem{list, item.as_object()};
        }
    }
    return std::nullopt;
}

std::vector<HeldPlan> HeldPlans(const Request& request) {
    std::vector<HeldPlan> plans;
    for (const Order& order : Orders(request.user)) {
        const auto item = FindPlan(request.catalogue, order.product);
        if (!item) continue;
        int months = 1;
        while (MonthsLater(order.time, months) <= request.now) ++months;
        plans.push_back(
            {item->Number("item_id"), item->Number("type"), months, MonthsLater(order.time, months)});
    }
    return plans;
}

void EndPlans(Request& request) {
    Json::Object left;
    for (const auto& [id, order] : OrdersOf(request.user))
        if (!FindPlan(request.catalogue, Json::TextOf(order.at("product")))) left[id] = order;
    Part(request.user, kOrders) = left;
}

std::optional<Json::Object> LatestTicket(const Request& request) {
    std::optional<Json::Object> ticket;
    int number = 0;
    for (const Order& order : Orders(request.user)) {
        const auto item = FindShopItem(request.catalogue, order.product);
        if (!item || item->list != "unlimited_ticket_item") continue;
        const DateTime end = order.time + std::chrono::hours(item->Number("limit_time"));
        ticket = {{"m_unlimited_ticket_id", ++number},
                  {"ticket_use_status", request.now < end ? 1 : 2},
                  {"limit_time", Dates::Text(end)},
                  {"now_time", Dates::Text(request.now)},
                  {"limit_time_interval", item->Number("limit_time")},
                  {"ticket_name", item->record.at("name")}};
    }
    return ticket;
}

int BonusKind(const User& user, int planItemId) {
    const Json::Value* kinds = user.state.if_contains("plan_bonus");
    const Json::Value* kind = kinds ? kinds->as_object().if_contains(std::to_string(planItemId)) : nullptr;
    return kind ? Json::To<int>(*kind) : 0;
}

}  // namespace Sample
