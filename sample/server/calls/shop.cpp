/*
 * Builds the shop's reply from the catalogue's content and fits it to the reader: what is left of
 * each pack's limit, whether tickets can be bought, and which plans are held. The limits come from
 * counting the reader's orders, and the sale mark that other replies carry uses the same count.
 * The reader's choice of a plan's bonus is kept in the user's state. The content is changed only
 * in copies, so one reader's numbers don't reach another.
 */
#include "core/json/number.h"
#include "sample/server/readers/plans.h"

namespace {

using namespace Sample;

// Adds the fields that the content file leaves out, and how many packs this reader can still buy.
Json::Object Pack(Request& request, Json::Object item) {
    const int bought = CountOrders(request.user, Json::TextOf(item.at("product_id")));
    // emplace adds only missing fields and leaves the content's own values alone, unlike the
    // assignments below.
    for (const char* key : {"free_point", "free_heart", "sale_point", "sale_heart", "bonus_item"})
        item.emplace(key, 0);
    // The limits become what is left: a limit of 3 with 1 order gives 2, and more orders than the
    // limit give 0 rather than a negative number.
    for (const char* key : {"sale_item_limit_count", "limit_count"})
        item[key] = std::max(0, Json::NumberIn(item, key) - bought);
    for (const char* key : {"token", "ad_price", "bonus_item_file_name"}) item.emplace(key, "");
    // For a pack without this field, the brackets add it as null. The pack then counts as not
    // limited.
    Json::Value& offer = item["limited_item_info"];
    if (const auto set = BeginnersSet(request); set && offer.is_object()) {
        offer.get_object()["limited_item_time"] = Dates::Text(set->end);
        offer.get_object()["limited_now_date_time"] = Dates::Text(request.now);
    }
    // `offer` refers to a value inside `item`, and adding a field can move those values. It must
    // not be used after this line.
    item["is_limited_item"] = offer.is_object();
    return item;
}

Json::Array Packs(Request& request, std::string_view list) {
    Json::Array packs;
    for (const Json::Value& item : ShopList(request.catalogue, list)) {
        const Json::Object pack = Pack(request, item.as_object());
        // Limited packs are only listed while BeginnersSet returns a set for the reader; the
        // others always are.
        if (!pack.at("is_limited_item").as_bool() || BeginnersSet(request)) packs.push_back(pack);
    }
    return packs;
}

// The menu and the shop have a mark while there is a sale for this reader.
Json::Object SaleMark(Request& request) {
    // Compares with the content's full limit, not with the rest that Pack works out. A limit of 1
    // is a sale before the first order and none after it.
    const auto isOnSale = [&](const Json::Value& item) {
        return Json::NumberIn(item.as_object(), "sale_item_limit_count") >
               CountOrders(request.user, Json::TextOf(item.at("product_id")));
    };
    const bool hasSale = std::ranges::any_of(std::array{"point_item", "heart_item"}, [&](const char* list) {
        return std::ranges::any_of(ShopList(request.catalogue, list), isOnSale);
    });
    return {{"common_user_data", {{"sale_flag", hasSale}}}};
}
const ReplyAddition marks[] = {{CairnConfig::API_GET_COMMON_USER, SaleMark},
                               {Tacet::TcAppConfig::PURCHASE_API, SaleMark}};

// Readers can't buy a ticket while another one that they have bought is running.
Json::Array Tickets(const Request& request) {
    // The latest ticket decides for all tickets in the list: status 1 means it is running, and
    // then none can be bought.
    const auto latest = LatestTicket(request);
    const bool isRunning = latest && latest->at("ticket_use_status") == 1;
    Json::Array tickets = ShopList(request.catalogue, "unlimited_ticket_item");
    for (Json::Value& ticket : tickets) {
        Json::Object& record = ticket.as_object();
        for (const char* key : {"token", "ad_price"}) record.emplace(key, "");
        record["ticket_buy_flag"] = !isRunning;
    }
    return tickets;
}

Json::Array UserPlans(const Request& request) {
    Json::Array plans;
    for (const HeldPlan& plan : HeldPlans(request)) {
        const PlanGain gain = TotalPlanGain(request.user, plan.itemId);
        plans.push_back({{"m_item_id", plan.itemId},
                         {"subscribe_type", plan.type},
                         {"end_date", Dates::Text(plan.renewal)},
                         {"select_type", BonusKind(request.user, plan.itemId)},
                         {"bonus_info", {{"point", gain.points}, {"heart", gain.hearts}}}});
    }
    return plans;
}

const CallHandler shop(CairnConfig::API_GET_SHOP, [](Request& request) -> Json::Object {
    // Leaves a note of the visit in the user's state, so this call changes the state although it
    // only asks for data.
    request.user.state[kShopVisit] = 1;
    Json::Object reply = request.catalogue.Read<Json::Object>("shop");
    for (const char* list : {"point_item", "heart_item"}) reply[list] = Packs(request, list);
    reply["unlimited_ticket_item"] = Tickets(request);
    // This list is part of the content but not of the reply to the app.
    reply.erase("developer_item");
    reply["month_total_payment"] = PaidThisMonth(request);
    reply["user_subscribe_info"] = UserPlans(request);
    return reply;
});

// Readers choose the kind of bonus before they buy the plan, and can change it for later months.
const CallHandler select(CairnConfig::API_POST_SUBSCRIPTION_SELECT, [](Request& request) -> Json::Object {
    const int id = request.Number("m_subscription_select_id");
    for (const Json::Value& value : ShopList(request.catalogue, "new_subscription_select_info")) {
        const Json::Object& choice = value.as_object();
        if (Json::NumberIn(choice, "subscription_select_id") != id) continue;
        const int kind = Json::NumberIn(choice, "type");
        // The choice is stored under the plan's item id and not under the choice's own id, so a
        // later choice for the same plan replaces the earlier one.
        StatePart(request.user, "plan_bonus")[std::to_string(Json::NumberIn(choice, "m_item_id"))] = kind;
        return {{"subscription_select_type", kind}};
    }
    // Reached only if no choice has the id; nothing has been stored then.
    return request.Fail(1, "受け取り方法が見つかりません。");
});

}  // namespace
