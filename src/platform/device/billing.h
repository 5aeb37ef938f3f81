// The device's store, through which the app sells. This base class has no products.
#pragma once

#include "platform/device/service.h"

class Billing {
public:
    // The status of an answer is kSuccess or the store's error code.
    static constexpr int kSuccess = -1;
    static constexpr int kNothingToSell = 4;

    using Products = std::map<std::string, boost::json::object>;  // by id; "price" is the text to show
    using Ownership = std::map<std::string, bool>;                // by id: whether the reader owns it

    // Receives the store's answer. Called on the main thread, immediately or later.
    template <class Value>
    using Answer = std::function<void(int status, Value value)>;

    virtual ~Billing() = default;
    virtual void Start(bool /*showAlert*/) {}  // prepares the store for the other calls
    virtual void GetProducts(const std::vector<std::string>& /*ids*/, Answer<Products> answer) {
        answer(kSuccess, {});
    }
    virtual void CheckPurchased(const std::vector<std::string>& /*ids*/, Answer<Ownership> answer) {
        answer(kSuccess, {});
    }
    // Answers with the store's receipt. If the reader already owns the product, it is the same receipt again.
    virtual void Buy(const std::string& /*id*/, const std::string& /*user*/, Answer<std::string> answer) {
        answer(kNothingToSell, {});
    }
    virtual bool IsDialogOpen() const { return false; }
    // Tells the store that the reader has received the product. They no longer own it then, unless it is a
    // plan that is still running.
    virtual void ConfirmDelivery(const std::string& /*id*/, bool /*consumable*/) {}
};
