/*
 * Tests product queries and purchases with a fake store that keeps its reply back until the test
 * asks for it. A test begins a request, calls `answer`, and then ticks until the request has a
 * result. In a purchase, the receipt of the store goes on to the test server, and the server's
 * reply decides whether the delivery is confirmed to the store.
 */
#include "core/device/tc_purchase.h"

#include <gmock/gmock.h>

#include "core/net/tc_app_config.h"
#include "tests/support/server_run.h"

namespace {

using namespace Tacet::TcPurchase;
using testing::ElementsAre;
using testing::IsEmpty;

// A store that sells hearts. It replies when the test calls `answer`.
struct Shop : Billing {
    std::vector<std::string> log;
    // Empty until the first request. Each new request replaces it, so an older one can't be
    // answered any more.
    std::function<void()> answer;  // replies to the latest call

    void GetProducts(const std::vector<std::string>& ids, Answer<Products> reply) override {
        log.push_back(fmt::format("products {}", fmt::join(ids, ",")));
        // Copies `reply`, because the closure is called after this method has returned. It offers
        // only the heart, whatever was asked for, so tests can see what happens to unknown
        // products.
        answer = [reply] { reply(kSuccess, {{"heart", {{"price", "¥120"}}}}); };
    }
    void Buy(const std::string& id, const std::string&, Answer<std::string> reply) override {
        log.push_back("buy " + id);
        answer = [reply] { reply(kSuccess, "receipt"); };
    }
    void ConfirmDelivery(const std::string& id, bool) override { log.push_back("finish " + id); }
};

class BillingTest : public ServerRun {
protected:
    BillingTest() { SetService<Billing>(std::unique_ptr<Billing>(shop_)); }

    // Created before the constructor's body runs, which hands it to the service. It must not be
    // used once another service is set.
    Shop* shop_ = new Shop;  // NOLINT: the service owns it
};

TEST_F(BillingTest, CachesTheDataOfProducts) {
    const std::vector<std::string> ids{"heart", "rose", "heart"};  // an id may occur twice
    // The result has two layers: the outer one is filled when the task ends, and the inner one is
    // empty if the request was refused.
    const auto first = Begin(GetProducts(ids, true));
    EXPECT_FALSE(**Begin(GetProducts(ids, true)));  // the store is busy
    shop_->answer();
    Tick();
    EXPECT_EQ((**first)->value.at("heart").at("price"), "¥120");
    // The store said nothing about the rose, but it gets an empty entry, which is cached as well.
    EXPECT_THAT((**first)->value.at("rose"), IsEmpty());

    EXPECT_EQ((**Begin(GetProducts({"rose"}, true)))->value.size(), 1u);
    // One unknown id is enough to ask the store for the whole list again, including the cached
    // rose.
    Begin(GetProducts({"rose", "point"}, true));
    EXPECT_THAT(shop_->log, ElementsAre("products heart,rose,heart", "products rose,point"));
}

TEST_F(BillingTest, TheServerDecidesWhichPurchasesAreFinished) {
    BecomeUser();
    using enum PURCHASE_API_RESULT;
    // A purchase is finished if the server gave the goods (1 or 2) or calls the receipt old. With
    // status 0 or an error it stays open in the store.
    const struct {
        const char* reply;
        PURCHASE_API_RESULT result;
        bool isFinished;
    } cases[] = {
        {R"({"result": true, "data": {"give_status": 1, "product_id": "heart"}})", NORMAL, true},
        {R"({"result": true, "data": {"give_status": 2, "product_id": "heart"}})", SUB_NORMAL, true},
        {R"({"result": true, "data": {"give_status": 0, "product_id": "heart"}})", ERROR_RECEIPT, false},
        {R"({"result": true, "data": {"give_status": 0, "product_id": "heart", "is_old_receipt": true}})",
         ERROR_RECEIPT, true},
        {R"({"result": false, "error": {"code": 5, "message": ""}})", ERROR_CORE, false},
    };
    for (const auto& [reply, result, isFinished] : cases) {
        server_->SetFault(Tacet::TcAppConfig::PURCHASE_API, 200, reply);
        shop_->log.clear();
        const auto purchase = Begin(StartPurchase("heart", {{"pf_price", "¥120"}}));
        shop_->answer();
        // Has to be an ASSERT, because the next line reads a result that would not exist.
        ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
        EXPECT_EQ((**purchase)->result, result) << reply;
        // The log holds "buy heart" and, for a finished purchase, "finish heart".
        EXPECT_EQ(shop_->log.size(), isFinished ? 2u : 1u) << reply;
    }
    const Sample::ReceivedCall sent = server_->Calls(Tacet::TcAppConfig::PURCHASE_API)[0];
    EXPECT_EQ(sent.fields.at("purchase_data"), "receipt");
    EXPECT_EQ(sent.fields.at("pf_price"), "¥120");
}

TEST_F(BillingTest, OnlyARegisteredUserCanBuy) {
    EXPECT_FALSE(**Begin(StartPurchase("heart")));
    EXPECT_THAT(shop_->log, IsEmpty());
}

TEST_F(BillingTest, AStoppedRequestDoesNotBlockTheNextRequest) {
    Begin(GetProducts({"heart"}, false));
    // The store has not replied yet. Stopping the task must release the store, or the next request
    // would be refused as busy.
    Caller().StopAllTasks();
    Tick();
    const auto next = Begin(GetProducts({"heart"}, false));
    shop_->answer();
    Tick();
    EXPECT_EQ((**next)->value.size(), 1u);
}

TEST_F(BillingTest, WithoutAStoreNothingIsForSale) {
    BecomeUser();
    // The plain base class acts as a store without goods: products get empty entries, and a
    // purchase ends with a status instead of an empty result.
    SetService<Billing>(std::make_unique<Billing>());
    EXPECT_THAT((**Begin(GetProducts({"heart"}, true)))->value.at("heart"), IsEmpty());
    EXPECT_EQ((**Begin(StartPurchase("heart")))->status, Billing::kNothingToSell);
}

}  // namespace
