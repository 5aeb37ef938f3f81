// Checks the receipts of the sample store (sample/store), and gives readers what they have bought.
#include "sample/server/readers/plans.h"

namespace {

using namespace Sample;

constexpr int kRefused = 0, kGiven = 1, kHadIt = 2;  // results for the app

struct Receipt : Json::Record {
    std::string order = Needed("orderId", NotNull);
    std::string product = Needed("productId", NotNull);
    std::string user = Needed("userId", NotNull);
};

// Text that can't be parsed, or that isn't a JSON object at the top, gives an empty result, which
// the purchase call answers with kRefused.
std::optional<Receipt> ReadReceipt(const std::string& text) {
    const Json::Tree tree = Json::Parse(text);
    std::optional<Receipt> receipt;
    if (!tree || !tree->is_object()) return receipt;
    // The reader looks up values by field name, so the whole tree is put into an outer object as
    // its field "receipt".
    const Json::Value wrapped{{"receipt", *tree}};
    Json::Reader reader(wrapped, "receipt");
    reader.Needed("receipt").Into(receipt);
    return receipt;
}

// Gives points, hearts or a month of a plan, depending on the shop list that the item comes from.
// Items from other lists get nothing here. The purchase call adds unlimited tickets itself,
// because they need the order's id.
void Deliver(Request& request, const ShopItem& item, const std::string& product) {
    // The amounts are changed in a copy, so the item passed in keeps its own values for the order
    // and for later use.
    ShopItem gift = item;
    const bool isPoint = item.list == "point_item";
    if (isPoint || item.list == "heart_item") {
        const std::string kind = isPoint ? "point" : "heart";
        gift.record["charge_" + kind] = item.Number("amount");
        // The sale bonus is for the first orders of a product only. With a limit of 1, free_point
        // 10 and sale_point 5, the first order brings 15 free points. The next finds 1 earlier
        // order, and 1 < 1 fails, so free_point stays 10. A limit of 0 means no sale bonus.
        if (CountOrders(request.user, product) < item.Number("sale_item_limit_count"))
            gift.record["free_" + kind] = item.Number("free_" + kind) + item.Number("sale_" + kind);
        GrantPointsAndHearts(request, gift, "ショップで購入");
    }
    if (item.list == "subscribe_item") GrantPlanMonth(request, item);
}

const CallHandler purchase(Tacet::TcAppConfig::PURCHASE_API, [](Request& request) -> Json::Object {
    const auto receipt = ReadReceipt(request.Text("purchase_data"));
    const auto item = receipt ? FindShopItem(request.catalogue, receipt->product) : std::nullopt;
    // Without a receipt there is no item either, so the user's id is compared only if a receipt
    // exists. A receipt made out to another user is refused.
    if (!item || receipt->user != request.user.id)
        return {{"give_status", kRefused}, {"product_id", receipt ? receipt->product : ""}};
    // This must be read before AddOrder, which records the same order id. A receipt sent twice is
    // then answered with kHadIt and delivers nothing more.
    const bool hadIt = HasOrder(request.user, receipt->order);
    if (!hadIt) {
        // Must come before AddOrder, since Deliver counts the earlier orders of this product. If
        // the new one were already among them, a sale with a limit of 1 would never apply.
        Deliver(request, *item, receipt->product);
        AddOrder(request.user, {.id = receipt->order,
                                .productId = receipt->product,
                                .price = item->Number("price"),
                                .time = request.now});
        if (item->list == "unlimited_ticket_item") AddUnstartedTicket(request.user, receipt->order);
    }
    // All of the reader's data, because an earlier reply with the changes may have been lost.
    return {{"give_status", hadIt ? kHadIt : kGiven},
            {"product_id", receipt->product},
            {"common_user_data", Belongings(request.user, request.catalogue)}};
});

// Reports the reader's plans, because one may have ended since the last reply.
Json::Object Membership(Request& request) {
    Json::Object reader;
    Json::Array months;
    const std::vector<HeldPlan> plans = HeldPlans(request);
    // Plans that have ended must be in the list, too. Otherwise the app would keep them.
    for (const Json::Value& value : ShopList(request.catalogue, "subscribe_item")) {
        const ShopItem item{"", value.as_object()};
        // A plan in the shop that the reader doesn't hold isn't found here, and is reported with a
        // count of 0.
        const auto held = std::ranges::find(plans, item.Number("item_id"), &HeldPlan::itemId);
        months.push_back({{"m_item_id", item.Number("item_id")},
                          {"count", held == plans.end() ? 0 : held->months},
                          {"subscribe_type", item.Number("type")}});
    }
    reader["subscribe_continue_month_info"] = months;
    reader["is_member"] = plans.empty() ? 0 : 1;
    return {{"common_user_data", reader}};
}
// The same function is registered once for each call whose reply should report the plans.
const ReplyAddition memberships[] = {{CairnConfig::API_GET_COMMON_USER, Membership},
                                     {CairnConfig::API_GET_SHOP, Membership},
                                     {CairnConfig::API_STORY_END, Membership},
                                     {CairnConfig::API_STORY_END_DAILY_FREE, Membership},
                                     {Tacet::TcAppConfig::PURCHASE_API, Membership}};

}  // namespace
