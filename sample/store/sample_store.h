// An app store for trying purchases, which charges nothing. It asks before each purchase, replies some frames
// later, and keeps the orders in a file.
//
//     SetService<Billing>(std::make_unique<Sample::Store>(data / "store.json"));
#pragma once

#include "platform/device/billing.h"
#include "platform/scene/task.h"

namespace Sample {

class Store : public Billing {
public:
    static constexpr int kCancelled = 1, kBusy = 2, kDeclined = 6;  // statuses of failed requests

    struct Product {
        std::string id, name;
        int price = 0;  // yen
        bool isPlan = false;
    };
    // Makes up a product for any id. Needed for other servers than the sample server, because they may sell
    // other products.
    using ProductLookup = std::function<Product(const std::string& id)>;

    struct Order {
        std::string id, productId, userId;
        bool isPlan = false, isFinished = false;  // isFinished: the reader has got the product
    };
    // Whether a plan is still running. If left out, plans never end.
    using PlanCheck = std::function<bool(const Order& plan)>;

    explicit Store(std::filesystem::path file, ProductLookup others = {}, PlanCheck runs = {})
        : file_(std::move(file)), makeProduct_(std::move(others)), checkPlan_(std::move(runs)) {}

    void GetProducts(const std::vector<std::string>& ids, Answer<Products> answer) override;
    void CheckPurchased(const std::vector<std::string>& ids, Answer<Ownership> answer) override;
    void Buy(const std::string& id, const std::string& user, Answer<std::string> answer) override;
    bool IsDialogOpen() const override;
    void ConfirmDelivery(const std::string& id, bool consumable) override;

    // Ways in which the store can fail, for tests.
    enum class Fault {
        None,
        Declines,             // refuses the payment after the reader has agreed
        IsBusy,               // answers every request with kBusy
        ChargesWithoutReply,  // charges, but no longer answers anything
        IgnoresFinish,        // never marks purchases as finished
    };
    void SetFault(Fault fault) { fault_ = fault; }

    // All orders that were ever paid, oldest first.
    std::vector<Order> Orders() const { return ReadOrders().value_or(std::vector<Order>()); }

private:
    template <class Value>
    void Reply(const Answer<Value>& answer, int status, Value value);
    template <class Value>
    Task<> ReplyLater(Answer<Value> answer, int status, Value value) const;
    Task<> Sell(std::string id, std::string user, Answer<std::string> answer);
    // Returns all orders. Nothing if the file can't be read: then don't call SaveOrders either, because it
    // would delete the orders.
    std::optional<std::vector<Order>> ReadOrders() const;
    [[nodiscard]] bool SaveOrders(const std::vector<Order>& orders) const;
    std::optional<Product> FindProduct(const std::string& id) const;
    // Returns an order that isn't finished yet, or a running plan. Null if the reader has neither.
    const Order* FindOwned(const std::vector<Order>& orders, std::string_view product) const;

    std::filesystem::path file_;
    ProductLookup makeProduct_;
    PlanCheck checkPlan_;
    Fault fault_ = Fault::None;
};

}  // namespace Sample
