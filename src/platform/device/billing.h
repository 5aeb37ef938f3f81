// The device's shop, through which the app sells. A machine without one has nothing to sell.
#pragma once

#include "platform/device/service.h"

class Billing {
public:
    // What an answer begins with: success, or the shop's own number for what went wrong.
    static constexpr int kSuccess = -1;
    static constexpr int kNothingToSell = 4;

    using Products = std::map<std::string, boost::json::object>;  // by id; "price" is the text to show
    using Owned = std::map<std::string, bool>;                    // by id: bought, and not yet finished

    // Answers come on the main thread, at once or later.
    template <class Value>
    using Answer = std::function<void(int status, Value value)>;

    virtual ~Billing() = default;
    virtual void Start(bool /*showAlert*/) {}
    virtual void GetProducts(const std::vector<std::string>& /*ids*/, Answer<Products> answer) {
        answer(kSuccess, {});
    }
    virtual void CheckPurchased(const std::vector<std::string>& /*ids*/, Answer<Owned> answer) {
        answer(kSuccess, {});
    }
    // Answers with the shop's receipt. For a product that is owned, it is the same again.
    virtual void Buy(const std::string& /*id*/, const std::string& /*user*/, Answer<std::string> answer) {
        answer(kNothingToSell, {});
    }
    virtual bool IsAsking() const { return false; }  // the reader, who may think for as long as they like
    virtual void Finish(const std::string& /*id*/, bool /*consumable*/) {}
};
