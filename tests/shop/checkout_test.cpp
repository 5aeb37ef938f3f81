/*
 * Checks which attribution tokens a purchase sends and where the monthly spending limit lies. The
 * fixture replaces the attribution service with one that notes tokens, then loads a fixed shop
 * with one pack, one plan and 4880 already spent this month. Both tests rely on that loaded shop
 * data.
 */
#include "shop/checkout/checkout.h"

#include <gmock/gmock.h>

#include "core/device/adjust_settings.h"
#include "core/storage/session_data.h"
#include "platform/device/attribution.h"
#include "sample/server/http/wire.h"
#include "shop/checkout/purchase_events.h"
#include "shop/data/shop_dao.h"
#include "tests/support/store_screen.h"

namespace {

using testing::ElementsAre;

// Holds a reference because the service takes ownership of this object, while the tests read the
// list in the fixture.
struct NotedTokens : Attribution {
    explicit NotedTokens(std::vector<std::string>& tokens) : tokens(tokens) {}
    void Send(const Event& event) override { tokens.push_back(event.token); }
    std::vector<std::string>& tokens;
};

class CheckoutTest : public StoreScreen {
protected:
    CheckoutTest() {
        SetService<Attribution>(std::make_unique<NotedTokens>(tokens_));
        AdjustSettings::FirstPurchase = "first";
        AdjustSettings::FirstPurchaseSubscribe = "first plan";
        AdjustSettings::Purchase = "purchase";
        const Json::Object pack{
            {"m_item_id", 1},    {"product_id", "pack"},    {"name", "60"}, {"price", 120}, {"token", "pack"},
            {"ad_price", "120"}, {"is_limited_item", false}};
        // The plan has an empty token, so no token of its own is expected among those sent.
        const Json::Object plan{{"product_id", "plan"}, {"price", 1100}, {"token", ""}, {"ad_price", ""}};
        server_->SetFault(CairnConfig::API_GET_SHOP, 200,
                          Sample::Wire::Success({{"point_item", Json::Array{pack}},
                                                 {"subscribe_item", Json::Array{plan}},
                                                 {"month_total_payment", 4880}}));
        Finish(ShopDao::Using());
        // Drops whatever was noted during the setup.
        tokens_.clear();
    }
    std::vector<std::string> tokens_;
};

TEST_F(CheckoutTest, TheFirstPurchaseIsSentToTheAttributionServiceOnce) {
    PurchaseEvents::Send("pack");
    // Taking the list also empties it, so each check sees only the tokens sent since the last one.
    EXPECT_THAT(std::exchange(tokens_, {}), ElementsAre("first", "pack", "purchase"));
    PurchaseEvents::Send("pack");
    EXPECT_THAT(std::exchange(tokens_, {}), ElementsAre("pack", "purchase"));
    PurchaseEvents::Send("plan");
    PurchaseEvents::Send("plan");
    EXPECT_THAT(tokens_, ElementsAre("first plan", "purchase"));
}

TEST_F(CheckoutTest, PurchasesUpToTheMonthlyLimitAreAllowed) {
    SessionData::Set(SessionDataKey::MONTH_PAYMENT_LIMIT, 5000);
    // 4880 + 120 is exactly the limit of 5000 and allowed; one more is refused.
    EXPECT_TRUE(Checkout::CheckMonthlyLimit(120));
    EXPECT_FALSE(Checkout::CheckMonthlyLimit(121));
}

}  // namespace
