/*
 * Plays the part of an app store on the device: products come from the catalogue, and orders are
 * kept in a JSON file that is read anew for each request. Buy returns an order that the reader
 * already owns, or starts Sell, which shows a sheet through Ask and saves the order before it
 * reports success. An order counts as owned until ConfirmDelivery marks it as finished, and a plan
 * possibly longer. Answers go through Reply and arrive some frames later. `fault_` makes the store
 * fail in chosen ways.
 */
#include "sample/store/sample_store.h"

#include "core/json/record.h"
#include "core/net/crypt.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/layout.h"
#include "platform/ui/ui.h"
#include "sample/server/catalogue.h"

namespace {

using Sample::Store;

constexpr int kFramesToAnswer = 5;

using Product = Store::Product;

// AllProducts unpacks the fields by position, so a new or moved field needs a change there, too.
struct ProductRecord : Json::Record {
    std::string id = Needed("product_id");
    std::string name = Needed("name");
    int price = Needed("price");
};

// Built on the first call and then kept. The products are copies, because the catalogue exists
// only while the list is being built.
const std::vector<Product>& AllProducts() {
    static const std::vector<Product> products = [] {
        const Sample::Catalogue catalogue(SAMPLE_CONTENT);
        const auto& shop = catalogue.Read<Json::Object>("shop");
        std::vector<Product> all;
        for (const auto& [list, unit] : {std::pair("point_item", " pt"), std::pair("heart_item", " ハート"),
                                         std::pair("unlimited_ticket_item", ""),
                                         std::pair("subscribe_item", ""), std::pair("developer_item", "")}) {
            const Json::Value content = shop;
            Json::Reader reader(content, "the store");
            std::vector<ProductRecord> products;
            reader.Optional(list).Into(products);
            for (const auto& [id, name, price] : products) {
                // A name that consists of digits is an amount and gets the list's unit: "100"
                // among the point items becomes "100 pt". Other names stay as they are.
                const bool isNumber = name.find_first_not_of("0123456789") == std::string::npos;
                // Compared as a string_view, since `list` is a plain pointer and == would compare
                // addresses.
                const bool isPlan = std::string_view(list) == "subscribe_item";
                all.push_back({id, isNumber ? name + unit : name, price, isPlan});
            }
        }
        return all;
    }();
    return products;
}

// Groups the digits, so 1200 becomes ¥1,200.
std::string PriceText(int price) { return fmt::format("¥{}", fmt::group_digits(price)); }

// Runs the store's coroutines, and survives changes of scene.
Component& TaskOwner() {
    // Looked up by name each time, so that all tasks share one object and it is created again if
    // it has gone.
    Object* owner = Object::Find("SampleStore");
    if (!owner) {
        owner = Object::Create("SampleStore");
        owner->SurviveScenes();
    }
    return *owner->GetOrAdd<Component>();
}

// Several readers may use this device and its store. Each only gets their own orders.
bool IsOfReader(const Store::Order& order) {
    return order.userId == Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
}

// Depends on the order alone. If Buy returns the same order twice, both receipts have the same
// order id, by which the server recognizes it.
std::string ReceiptOf(const Store::Order& order) {
    return boost::json::serialize(
        Json::Object{{"orderId", order.id}, {"productId", order.productId}, {"userId", order.userId}});
}

// Shows the sheet for a product and waits for a tap. `wasUnkept` selects the note for another
// attempt, after an order couldn't be saved.
Task<bool> Ask(Product product, bool wasUnkept) {
    Object* screen = Layout::Load("Parts/SampleStore")->Instantiate(&Object::FindFirst<UIRoot>()->Host());
    screen->SetLayer("Store", true);
    screen->Child("Sheet/Name")->Get<Label>()->SetText(product.name);
    screen->Child("Sheet/Price")
        ->Get<Label>()
        ->SetText(PriceText(product.price) + (product.isPlan ? " / 月" : ""));
    screen->Child("Sheet/Free")->SetShown(!wasUnkept);
    screen->Child("Sheet/Unkept")->SetShown(wasUnkept);
    // Shared with the two tap handlers, which may exist longer than this coroutine. It stays empty
    // until one of them is tapped.
    const auto answer = std::make_shared<std::optional<bool>>();
    screen->Child("Sheet/StoreBuy")->Get<Button>()->tap.Add([answer] { *answer = true; });
    screen->Child("Sheet/StoreCancel")->Get<Button>()->tap.Add([answer] { *answer = false; });
    // The screen can disappear during the wait, for example with its scene. The Ref then turns
    // false, which ends the loop, and the missing answer counts as a cancellation.
    const Ref<Object> question = screen;
    while (question && !*answer) co_await NextFrame{};
    if (question) question->Destroy();
    co_return answer->value_or(false);
}

}  // namespace

namespace Sample {

template <class Value>
Task<> Store::ReplyLater(Answer<Value> answer, int status, Value value) const {
    // The parameters are taken by value because this runs on after Reply and its caller have
    // returned.
    for (int i = 0; i < kFramesToAnswer; ++i) co_await NextFrame{};
    // With this fault an order may already have been saved, but the app doesn't hear of it until
    // it asks again without the fault.
    if (fault_ != Fault::ChargesWithoutReply) answer(status, std::move(value));
}

template <class Value>
void Store::Reply(const Answer<Value>& answer, int status, Value value) {
    // Being busy overrides whatever the caller wanted to say: the status becomes kBusy and the
    // value is empty.
    const bool isBusy = fault_ == Fault::IsBusy;
    TaskOwner().Start(ReplyLater(answer, isBusy ? kBusy : status, isBusy ? Value() : std::move(value)));
}

// The catalogue takes precedence. `makeProduct_`, if it is set, supplies a product for ids that
// aren't in it.
std::optional<Product> Store::FindProduct(const std::string& id) const {
    const auto found = std::ranges::find(AllProducts(), id, &Product::id);
    if (found != AllProducts().end()) return *found;
    return makeProduct_ ? std::optional(makeProduct_(id)) : std::nullopt;
}

// Finds a purchase that the reader has paid for and not used up, or their plan if it is still running.
const Store::Order* Store::FindOwned(const std::vector<Order>& orders, std::string_view product) const {
    // The result points into `orders`, so it is valid only as long as the caller keeps that vector
    // unchanged.
    const auto found = std::ranges::find_if(orders, [&](const Order& order) {
        if (order.productId != product || !IsOfReader(order)) return false;
        // An unfinished order counts, whatever was bought. A finished one counts only if it is a
        // plan, and without `checkPlan_` such a plan never runs out.
        return !order.isFinished || (order.isPlan && (!checkPlan_ || checkPlan_(order)));
    });
    return found == orders.end() ? nullptr : &*found;
}

void Store::GetProducts(const std::vector<std::string>& ids, Answer<Products> answer) {
    Products products;
    for (const std::string& id : ids) {
        // Unknown ids are left out of the answer.
        if (const auto product = FindProduct(id)) products[id] = {{"price", PriceText(product->price)}};
    }
    Reply(answer, kSuccess, std::move(products));
}

void Store::CheckPurchased(const std::vector<std::string>& ids, Answer<Ownership> answer) {
    Ownership owned;
    const auto orders = ReadOrders();
    // If the file can't be read, the answer is kBusy instead of a list that would claim that the
    // reader owns nothing.
    if (!orders) return Reply(answer, kBusy, Ownership());
    for (const std::string& id : ids) owned[id] = FindOwned(*orders, id) != nullptr;
    Reply(answer, kSuccess, std::move(owned));
}

void Store::Buy(const std::string& id, const std::string& user, Answer<std::string> answer) {
    const auto orders = ReadOrders();
    if (!orders) return Reply(answer, kBusy, std::string());
    // A purchase that was paid for but not confirmed is handed out again, without a sheet or a
    // second order.
    if (const Order* owned = FindOwned(*orders, id)) return Reply(answer, kSuccess, ReceiptOf(*owned));
    // Reply turns this status into kBusy if the store is busy; the check is here to keep the sheet
    // from opening. Sell relies on the product having been found.
    if (fault_ == Fault::IsBusy || !FindProduct(id)) return Reply(answer, kNothingToSell, std::string());
    TaskOwner().Start(Sell(id, user, std::move(answer)));
}

Task<> Store::Sell(std::string id, std::string user, Answer<std::string> answer) {
    const Product product = *FindProduct(id);
    // The server identifies orders by their id alone, and may have some from other devices. So the id is
    // random.
    const Order order{Crypt::IV(), id, user, product.isPlan, false};
    bool wasUnkept = false;
    // The order is created once, before the loop, so it keeps its id through all attempts. If it
    // can't be saved, the reader is asked again, and success is reported only for an order that is
    // in the file.
    while (co_await Ask(product, wasUnkept)) {
        if (fault_ == Fault::Declines) co_return Reply(answer, kDeclined, std::string());
        // Read after the sheet has closed, because the orders may have changed while it was open,
        // and SaveOrders replaces the whole file.
        auto orders = ReadOrders();
        if (orders) orders->push_back(order);
        if (orders && SaveOrders(*orders)) co_return Reply(answer, kSuccess, ReceiptOf(order));
        wasUnkept = true;
    }
    Reply(answer, kCancelled, std::string());
}

// Looks for the buy button of the sheet that Ask shows, so its name must be the same in both
// places.
bool Store::IsDialogOpen() const { return Object::Find("StoreBuy") != nullptr; }

void Store::ConfirmDelivery(const std::string& id, bool /*consumable*/) {
    auto orders = ReadOrders();
    // If the orders stay unfinished here, FindOwned keeps returning them, and the next Buy gives
    // the same receipt.
    if (!orders || fault_ == Fault::IgnoresFinish) return;
    // Finishes all of this reader's orders for the product. Those that are already finished stay
    // so.
    for (Order& order : *orders) order.isFinished |= order.productId == id && IsOfReader(order);
    std::ignore = SaveOrders(*orders);  // if this fails, the app is told of the purchase again
}

// Nothing is returned only if the file can't be read, so that callers don't mistake this for an
// empty list and save over it.
std::optional<std::vector<Store::Order>> Store::ReadOrders() const {
    struct Entry : Json::Record {
        std::string id = Needed("id"), product = Needed("product"), user = Needed("user");
        bool isPlan = Needed("plan"), isFinished = Needed("finished");
    };
    std::vector<Order> orders;
    std::error_code unreadable;
    // An empty list stands in for a text that couldn't be read; `unreadable` then decides whether
    // that was an error.
    const Json::Tree content = Json::Parse(Files::Read(file_, unreadable).value_or(R"({"orders": []})"));
    if (unreadable) {
        Log::Error("can't read the sample store's orders: {}", unreadable.message());
        return std::nullopt;
    }
    std::vector<Entry> entries;
    if (content) Json::Reader(*content, "the store").Needed("orders").Into(entries);
    if (!content) Log::Error("the sample store's file isn't valid JSON, so its orders are ignored");
    for (const Entry& entry : entries)
        orders.push_back({entry.id, entry.product, entry.user, entry.isPlan, entry.isFinished});
    return orders;
}

// Writes the whole file, so callers must pass all orders from ReadOrders, including those of other
// readers. The names must match the ones in its Entry.
bool Store::SaveOrders(const std::vector<Order>& orders) const {
    Json::Array list;
    for (const Order& order : orders)
        list.push_back({{"id", order.id},
                        {"product", order.productId},
                        {"user", order.userId},
                        {"plan", order.isPlan},
                        {"finished", order.isFinished}});
    const auto error = Files::Write(file_, boost::json::serialize(Json::Object{{"orders", list}}));
    if (error) Log::Error("can't save the sample store's orders: {}", error.message());
    return !error;
}

}  // namespace Sample
