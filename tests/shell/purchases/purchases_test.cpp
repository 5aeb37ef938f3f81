/*
 * Drives Purchases through a test store and a test server and checks that a payment gives its
 * goods exactly once, to the account that made it. Order opens the store dialog, and the tap on
 * 購入する then pays. After that the purchase API on the server grants the goods, and the store is
 * told that the order is finished. The tests break this chain at different points with faults,
 * delays, clock jumps, account changes and BeginNewRun. They then compare the orders in the store,
 * the points of the user and the list from Unfinished, which must be empty once everything paid
 * has been delivered.
 */
#include "shell/purchases/purchases.h"

#include <gmock/gmock.h>

#include "core/storage/session_data.h"
#include "platform/files/assets.h"
#include "platform/scene/clock.h"
#include "sample/server/http/wire.h"
#include "shell/popups/popup_panel.h"
#include "shell/purchases/store_prices.h"
#include "shell/resident/local_data.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/master/store_items.h"
#include "state/user/ticket_time.h"
#include "tests/support/store_screen.h"

namespace {

using namespace testing;
using Given = Purchases::Result;
using Sample::Store;

// The expectations below rely on the test catalogue, where kPack costs ¥120 and adds 60 points.
// The plan and the ticket leave the points alone and change other fields of the user.
constexpr char kPack[] = "pirou.point.60", kPlan[] = "pirou.plan.normal", kTicket[] = "pirou.ticket.3";

class PurchasesTest : public StoreScreen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/shell/assets"); }
    // Stops at the open store dialog, so nothing is paid until the caller taps 購入する. This leaves
    // room to set a fault or a delay between the order and the payment. The returned optional
    // stays empty until the purchase ends.
    std::shared_ptr<std::optional<Given>> Order(const std::string& product) {
        auto purchase = Begin(Purchases::Buy(product));
        EXPECT_TRUE(Sees("購入する"));
        return purchase;
    }
    // Returns products that are paid but not delivered, even if the shop doesn't sell them any more.
    static std::vector<std::string> Unfinished() { return Result(Purchases::FindUnfinished({})); }
};

TEST_F(PurchasesTest, APurchaseAddsItsPoints) {
    // Of has three outcomes: a price for a loaded product, "exc" for one that was requested but
    // that the store doesn't know, and "---" for one that was never requested.
    Finish(StorePrices::Load({kPack, "unknown"}));
    EXPECT_EQ(StorePrices::Of(kPack), "¥120");
    EXPECT_EQ(StorePrices::Of("unknown"), "exc");
    EXPECT_EQ(StorePrices::Of("never asked for"), "---");

    const auto purchase = Order(kPack);
    const auto second = Begin(Purchases::Buy(kPack));
    // The result is read without waiting, so the second Buy must have ended by the time Begin
    // returns, while the first dialog is still open.
    EXPECT_EQ(**second, Given::NONE) << "a second purchase must not start";
    TapText("購入する");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NORMAL);
    EXPECT_EQ(User().chargePoint, 60);
    EXPECT_EQ(store_->Orders().size(), 1u);
    EXPECT_EQ(server_->Calls(Tacet::TcAppConfig::PURCHASE_API)[0].fields.at("pf_price"), "¥120");
    EXPECT_THAT(Unfinished(), IsEmpty());
}

// Three steps of 290 seconds add up to 870, far more than the 301 that end the wait in the next
// test. The time a reader spends in the dialog must not count, so the purchase still succeeds.
TEST_F(PurchasesTest, TheStoreDialogHasNoTimeout) {
    const auto purchase = Order(kPack);
    for (int i = 0; i < 3; ++i) {
        Clock::Advance(290);
        Tick();
    }
    TapText("購入する");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NORMAL);
    EXPECT_EQ(User().chargePoint, 60);
}

TEST_F(PurchasesTest, APurchaseTimesOutIfTheStoreDoesNotReply) {
    const auto purchase = Order(kPack);
    // The store takes the money but stays silent. The order appears in its list while the purchase
    // is still waiting, and only the clock jump ends it with NONE. NONE therefore doesn't prove
    // that nothing was paid: the order must still turn up as unfinished.
    store_->SetFault(Store::Fault::ChargesWithoutReply);
    TapText("購入する");
    ASSERT_TRUE(WaitUntil([this] { return !store_->Orders().empty(); }));
    EXPECT_FALSE(purchase->has_value());
    Clock::Advance(301);
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NONE);
    store_->SetFault(Store::Fault::None);
    ASSERT_THAT(Unfinished(), ElementsAre(kPack));
    EXPECT_EQ(Result(Purchases::DeliverPaid(kPack)), Given::NORMAL);
    // Delivering a paid order must not create another one.
    EXPECT_EQ(store_->Orders().size(), 1u);
}

// The task that buys belongs to a widget of the shop, which is destroyed while the store dialog is
// open. Payment and delivery must not depend on the life of the object that started them.
TEST_F(PurchasesTest, APurchaseIsDeliveredEvenIfTheShopIsClosed) {
    Object* shop = Object::Create("Shop", Root());
    const auto buy = []() -> Task<> { co_await Purchases::Buy(kPack); };
    shop->Add<Widget>()->Start(buy());
    ASSERT_TRUE(Sees("購入する"));
    shop->DestroyNow();
    TapText("購入する");
    EXPECT_TRUE(WaitUntil([] { return User().chargePoint == 60; }));
    EXPECT_THAT(Unfinished(), IsEmpty());
}

// A background call was sent before the purchase, and its reply arrives afterwards.
TEST_F(PurchasesTest, AStaleReplyDoesNotUndoAPurchase) {
    constexpr const char* kReader = CairnConfig::API_GET_COMMON_USER;
    // This is the user as before all three purchases: no points, no month of the plan, and a
    // ticket whose limit_time is an hour before now_time. Applying it late would take away what
    // was just bought.
    const Json::Object months{{"m_item_id", 303}, {"count", 0}, {"subscribe_type", 1}};
    const Json::Object ticket{{"m_unlimited_ticket_id", 1},
                              {"ticket_use_status", kTicketTimeOver},
                              {"ticket_name", "old"},
                              {"limit_time", "2024-05-01 12:00:00"},
                              {"now_time", "2024-05-01 13:00:00"},
                              {"limit_time_interval", 24}};
    const Json::Object old{{"charge_point", 0},
                           {"is_member", 0},
                           {"subscribe_continue_month_info", Json::Array{months}},
                           {"unlimited_ticket_info", ticket}};
    for (const char* product : {kPack, kPlan, kTicket}) {
        const auto purchase = Order(product);
        TapText("購入する");
        server_->SetFault(kReader, 200, Sample::Wire::Success({{"common_user_data", old}}));
        server_->Delay(kReader, std::chrono::milliseconds(700));
        // The number of calls shows when the delayed request has reached the server. The fault may
        // be cleared only after that, or the request could be answered with current data and the
        // test would prove nothing.
        const std::size_t before = CountCalls(kReader);
        const auto asked = Begin(CommonWebRequest::RefreshUserInBackground());
        ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
        // The refresh must still be open here, because only then does its old data arrive after
        // the purchase.
        ASSERT_FALSE(asked->has_value());
        while (CountCalls(kReader) == before) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        server_->ClearFault(kReader);
        ASSERT_TRUE(WaitUntil([&] { return asked->has_value(); }));
        // This holds in all three rounds, since only kPack adds points: 60 after the first, and
        // still 60 after the plan and the ticket.
        EXPECT_EQ(User().chargePoint, 60);
    }
    EXPECT_EQ(User().normalSubscribeContinueCount, 1);
    EXPECT_TRUE(TicketTime::IsInUse(User().unlimitedTicketInfo));
}

TEST_F(PurchasesTest, IfTheAccountChangesAPurchaseStaysWithItsBuyer) {
    server_->Delay(Tacet::TcAppConfig::PURCHASE_API, std::chrono::milliseconds(500));
    const auto purchase = Order(kPack);
    TapText("購入する");
    // The account may change only once the call is at the server. The 500 ms delay keeps the reply
    // back long enough for BecomeUser to come between the two.
    ASSERT_TRUE(WaitUntil([this] { return !server_->Calls(Tacet::TcAppConfig::PURCHASE_API).empty(); }));
    BecomeUser();
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(BoughtPoints(), 60);
    EXPECT_EQ(User().chargePoint, 0);
}

TEST_F(PurchasesTest, AnUnfinishedPurchaseIsDeliveredWhenTheBuyersAccountIsUsedAgain) {
    Order(kPack);
    TapText("購入する");
    // The new run begins right after the tap, so the order is paid but not delivered.
    BeginNewRun();
    const Json::Object first = Tacet::Core::TcPermanentDataCore::GetIdentity();
    BecomeUser();
    // The second account must not see the order of the first, or it could collect goods that it
    // didn't pay for. It can still buy the same product itself, and that purchase must leave the
    // buyer's points at 0.
    EXPECT_THAT(Unfinished(), IsEmpty());
    const auto purchase = Order(kPack);
    TapText("購入する");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NORMAL);
    EXPECT_EQ(BoughtPoints(), 0);
    ASSERT_TRUE(ReplaceReader(first));
    ASSERT_THAT(Unfinished(), ElementsAre(kPack));
    EXPECT_EQ(Result(Purchases::DeliverPaid(kPack)), Given::NORMAL);
    EXPECT_EQ(BoughtPoints(), 60);
}

// Each case ends the run at a later point of the purchase. Whatever the new run finds unfinished
// is delivered, and then payments and points must match again.
TEST_F(PurchasesTest, ARestartNeverLosesOrRepeatsAPurchase) {
    const struct {
        const char* when;
        std::function<void()> end;
        std::size_t payments;
    } cases[] = {
        {"before the payment", [] {}, 0},
        {"after it", [] { TapText("購入する"); }, 1},
        {"after the grant",
         [this] {
             // The server has already granted the points here, and only its reply is lost. The
             // delivery in the next run must therefore succeed without granting them a second
             // time.
             server_->LoseReply(Tacet::TcAppConfig::PURCHASE_API);
             TapText("購入する");
             EXPECT_TRUE(Sees("リトライ"));
         },
         1},
        {"before the store is told",
         [this] {
             // The points have arrived, but the store doesn't note that the order is finished, so
             // it may report the order again in the next run.
             store_->SetFault(Store::Fault::IgnoresFinish);
             TapText("購入する");
             EXPECT_TRUE(WaitUntil([] { return User().chargePoint > 0; }));
         },
         1},
    };
    // Store and account are kept from case to case, so this is a running total. The cases pay 0,
    // 1, 1 and 1 times, which gives 0, 60, 120 and 180 points.
    std::size_t payments = 0;
    for (const auto& [when, end, paid] : cases) {
        SCOPED_TRACE(when);
        Order(kPack);
        end();
        BeginNewRun();
        for (const std::string& id : Unfinished()) EXPECT_NE(Result(Purchases::DeliverPaid(id)), Given::NONE);
        payments += paid;
        EXPECT_EQ(store_->Orders().size(), payments);
        EXPECT_EQ(BoughtPoints(), 60 * static_cast<int>(payments));
        EXPECT_THAT(Unfinished(), IsEmpty());
    }
}

// The device's store reports a plan as owned for as long as it runs, also after its delivery. So the app must
// remember whether it was delivered.
TEST_F(PurchasesTest, AnUnfinishedPlanPurchaseIsDeliveredAfterARestart) {
    Order(kPlan);
    TapText("購入する");
    BeginNewRun();
    ASSERT_THAT(Unfinished(), ElementsAre(kPlan));
    // The first delivery breaks off before the server gets the call. The plan must stay unfinished
    // through the next restart, because an attempt alone doesn't count as a delivery.
    server_->LoseCall(Tacet::TcAppConfig::PURCHASE_API);
    const auto brokenOff = Begin(Purchases::DeliverPaid(kPlan));
    ASSERT_TRUE(Sees("リトライ"));
    BeginNewRun();
    ASSERT_THAT(Unfinished(), ElementsAre(kPlan));
    EXPECT_EQ(Result(Purchases::DeliverPaid(kPlan)), Given::NORMAL);
    EXPECT_EQ(User().normalSubscribeContinueCount, 1);
    EXPECT_THAT(Unfinished(), IsEmpty());
    // Another restart shows that the delivery is remembered beyond the run in which it happened.
    BeginNewRun();
    EXPECT_THAT(Unfinished(), IsEmpty());
}

TEST_F(PurchasesTest, ARetrySendsTheSameReceiptAndBuysNothingNew) {
    server_->LoseReply(Tacet::TcAppConfig::PURCHASE_API);
    const auto purchase = Order(kPack);
    TapText("購入する");
    ASSERT_TRUE(Sees("リトライ"));
    // The points must show even before the retry, because the server granted them although its
    // reply was lost. The retry then has to end with NORMAL and still 1 order in the store.
    EXPECT_TRUE(WaitUntil([] { return User().chargePoint == 60; }))
        << "the points must be loaded after the lost reply";
    TapText("リトライ");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NORMAL);
    EXPECT_EQ(store_->Orders().size(), 1u);
    EXPECT_EQ(LastCall(Tacet::TcAppConfig::PURCHASE_API).at("retry_count"), 1);
}

// The reply comes from a hotel's login page instead of the server.
TEST_F(PurchasesTest, ADeliveryCanBeRetriedAfterAnInvalidReply) {
    server_->SetFault(Tacet::TcAppConfig::PURCHASE_API, Sample::Fault::HtmlPage);
    const auto purchase = Order(kPack);
    TapText("購入する");
    ASSERT_TRUE(Sees("通信に失敗しました"));
    // The fault has to go before the tap, or the retry would get the same page again.
    server_->ClearFault(Tacet::TcAppConfig::PURCHASE_API);
    TapText("リトライ");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NORMAL);
    EXPECT_EQ(User().chargePoint, 60);
}

TEST_F(PurchasesTest, ACancelledOrDeclinedOrderChangesNothing) {
    const auto cancelled = Order(kPack);
    TapText("やめる");
    ASSERT_TRUE(WaitUntil([&] { return cancelled->has_value(); }));
    for (const auto fault : {Store::Fault::Declines, Store::Fault::IsBusy}) {
        store_->SetFault(fault);
        const auto purchase = Begin(Purchases::Buy(kPack));
        // A declined order fails only after the tap in the dialog. A busy store ends the purchase
        // without any tap.
        if (fault == Store::Fault::Declines) {
            TapText("購入する");
        }
        ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
        EXPECT_EQ(**purchase, Given::NONE);
    }
    EXPECT_THAT(store_->Orders(), IsEmpty());
    // Every way out must also clean up the screen, so neither the loading panel nor a popup may
    // remain.
    EXPECT_FALSE(Object::Find("LoadingPanel")->IsShown());
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(PurchasesTest, NothingIsChargedIfTheStoreCannotSaveTheOrder) {
    const auto purchase = Order(kPack);
    // A directory with the name of the store's file makes saving fail. It is created after the
    // dialog has opened, so the failure comes at the payment, and it is removed before the orders
    // are read.
    std::filesystem::create_directory(Folder() / "store.json");
    TapText("購入する");
    ASSERT_TRUE(Sees("注文を保存できません"));
    TapText("やめる");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    EXPECT_EQ(**purchase, Given::NONE);
    EXPECT_FALSE(TakeWarnings().empty());
    std::filesystem::remove(Folder() / "store.json");
    EXPECT_THAT(store_->Orders(), IsEmpty());
}

TEST_F(PurchasesTest, StoreRewardsAreRedeemedAutomatically) {
    // An order that is paid but not delivered, for a product in this list, plays the part of a
    // reward. The list is filled again after BeginNewRun, because Redeem runs in the new run.
    GooglePlayPointsDao::ItemList->push_back({});
    GooglePlayPointsDao::ItemList->back().productId = kPack;
    Order(kPack);
    TapText("購入する");
    BeginNewRun();
    GooglePlayPointsDao::ItemList->push_back({});
    GooglePlayPointsDao::ItemList->back().productId = kPack;
    Finish(Purchases::Redeem(Purchases::StoreGift::Rewards));
    EXPECT_EQ(User().chargePoint, 60);
    EXPECT_TRUE(SessionData::Get<bool>(SessionDataKey::GOOGLE_PLAY_POINTS_POPUP));
    // With nothing left to redeem, the second call must reset the flag, or the popup would be
    // announced again.
    Finish(Purchases::Redeem(Purchases::StoreGift::Rewards));
    EXPECT_FALSE(SessionData::Get<bool>(SessionDataKey::GOOGLE_PLAY_POINTS_POPUP));
}

TEST_F(PurchasesTest, AFailedStoreRewardShowsItsErrorOnlyOnce) {
    server_->SetFault(Tacet::TcAppConfig::PURCHASE_API, Sample::Fault::MaintenanceParts);
    Order(kPack);
    TapText("購入する");
    BeginNewRun();
    GooglePlayPointsDao::ItemList->emplace_back().productId = kPack;
    CommonSceneManager::StartOnScene(Purchases::Redeem(Purchases::StoreGift::Rewards));
    ASSERT_TRUE(Sees("メンテナンス"));
    TapText("OK");
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    // The server still fails, but this call must end by itself, without a message that needs a
    // tap. The reward isn't lost: once the fault is cleared, the next call delivers it.
    Finish(Purchases::Redeem(Purchases::StoreGift::Rewards));
    EXPECT_EQ(User().chargePoint, 0);
    server_->ClearFault(Tacet::TcAppConfig::PURCHASE_API);
    Finish(Purchases::Redeem(Purchases::StoreGift::Rewards));
    EXPECT_EQ(User().chargePoint, 60);
}

TEST_F(PurchasesTest, ARefusedReceiptIsTriedAgainAfterARestart) {
    // The HTTP status is 200 and the JSON is valid, so this is no connection error. The
    // give_status of 0 is what leads to ERROR_RECEIPT.
    server_->SetFault(Tacet::TcAppConfig::PURCHASE_API, 200,
                      R"({"result": true, "data": {"give_status": 0, "product_id": "pirou.point.60"}})");
    Order(kPack);
    TapText("購入する");
    BeginNewRun();
    ASSERT_THAT(Unfinished(), ElementsAre(kPack));
    EXPECT_EQ(Result(Purchases::DeliverPaid(kPack)), Given::ERROR_RECEIPT);
    // After a refusal the order is left out for the rest of this run, so it isn't tried over and
    // over. The next run lists it again, and by then the server may accept it.
    EXPECT_THAT(Unfinished(), IsEmpty());
    server_->ClearFault(Tacet::TcAppConfig::PURCHASE_API);
    BeginNewRun();
    ASSERT_THAT(Unfinished(), ElementsAre(kPack));
    EXPECT_EQ(Result(Purchases::DeliverPaid(kPack)), Given::NORMAL);
}

TEST_F(PurchasesTest, ARefusedRewardLeadsBackToTheTitleScreen) {
    server_->SetFault(Tacet::TcAppConfig::PURCHASE_API, 200,
                      R"({"result": true, "data": {"give_status": 0, "product_id": "pirou.point.60"}})");
    Order(kPack);
    TapText("購入する");
    BeginNewRun();
    GooglePlayPointsDao::ItemList->emplace_back().productId = kPack;
    // Redeem runs on the scene here instead of through Finish, because it shows a message and goes
    // on only after the tap.
    CommonSceneManager::StartOnScene(Purchases::Redeem(Purchases::StoreGift::Rewards));
    ASSERT_TRUE(Sees("予期せぬエラー"));
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
}

}  // namespace
