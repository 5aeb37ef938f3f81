/*
 * Plays a reader in the shop: opens it, taps what the screen shows, then checks the texts, the
 * open popups, the store's orders and the server's state. The sample server, store and user come
 * from the StoreScreen base, and ShopTest adds the steps that many tests repeat. A test that needs
 * special data changes the server's reply or its user before the shop opens, because the shop
 * loads them on opening. The server's time and the app's Clock are moved separately, so tests
 * about the end of a period often move both. BeginNewRun plays a restart of the app, after which
 * the store and the server still know earlier orders.
 */
#include "interfaces/shop.h"
#include "shell/popups/prefab_paths.h"

#include <gmock/gmock.h>

#include "core/json/number.h"
#include "core/storage/session_data.h"
#include "platform/scene/clock.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/on_screen.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/plans.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/purchases/purchases.h"
#include "shell/scenes/set_resolution.h"
#include "state/user/ticket_time.h"
#include "tests/support/store_screen.h"

namespace {

using namespace testing;
using Shop::TAB;

// Turns off one of the server's switches for newer plans.
void TurnOff(const char* table, const char* id, int number) {
    // For the table m_function_l, id is m_function_l_id too, so that key stands here twice. Both
    // values are then 10, so it doesn't matter which one is kept.
    const Json::Object flag{{id, number}, {"m_function_l_id", 10}, {"enable_flag", 0}};
    // The switch takes the same way into the app as master data from the server: a table name with
    // an array of records. Nothing here turns it on again, so it stays off for later steps of the
    // same test.
    MasterDao::CheckCommonMasterData({{"common_master_data", {{table, Json::Array{flag}}}}});
}

// The texts are empty but present, so the record has its usual members. Tests put it into a shop
// reply to get a shop with this plan alone.
const Json::Object kNormalPlan{{"type", 1},     {"item_id", 303}, {"product_id", "pirou.plan.normal"},
                               {"name", ""},    {"price", 1100},  {"token", ""},
                               {"ad_price", ""}};

// A store that refuses to restore one of the reader's plans. The app restores a plan by calling Buy.
struct DecliningStore : Sample::Store {
    using Store::Store;
    // Other plans go to the real sample store, so a test can see whether one refusal stops the
    // restoring of the next plan.
    void Buy(const std::string& id, const std::string& user, Answer<std::string> answer) override {
        // Just one branch runs, so answer is either called here or moved on, never both.
        id == "pirou.plan.low" ? answer(kDeclined, "") : Store::Buy(id, user, std::move(answer));
    }
};

// Gives one product a price in dollars and the others a price with the full-width yen sign. The
// test expects that sign to become the narrow one, so "￥1,200" is shown as "¥1,200".
struct StoreAbroad : Billing {
    void GetProducts(const std::vector<std::string>& ids, Answer<Products> answer) override {
        Products products;
        for (const std::string& id : ids)
            products[id] = {{"price", id == "pirou.point.60" ? "$1.99" : "￥1,200"}};
        // Answers within the call itself, so the caller gets its prices before GetProducts
        // returns.
        answer(kSuccess, std::move(products));
    }
};

// The helpers find objects by name or by text, so they work on whatever popup is open at that
// moment. Each expects the shop, or the popup it taps, to be there already.
class ShopTest : public StoreScreen {
protected:
    // The popup is looked up right after Shop::Open, so it must exist by then; its menu may come
    // later and is awaited. Tests that expect a question before the menu, such as the one for the
    // reader's age, call Shop::Open themselves.
    Object* Open(TAB tab = TAB::POINT) {
        Shop::Open(tab);
        Object* popup = Popup("ShopPopup");
        // An ASSERT can't be used here, because it returns without a value and this method has to
        // return the popup.
        EXPECT_TRUE(WaitUntil([&] { return popup->Child("ShopMenu")->IsShown(); }));
        Wait(1);
        return popup;
    }

    // Closes the shop when it accepts touches again: it may still be reloading after a purchase.
    static void Close() {
        const Object& button = *Object::Find("CloseButton");
        // A button can exist while something covers it or blocks touches. Waiting for a tap area
        // keeps the tap from getting lost.
        ASSERT_TRUE(WaitUntil([&] { return OnScreen::FindTapArea(button) != nullptr; }));
        Tap(button);
        Wait(2);
    }

    // Chooses the plan for 1,100 yen, takes the whole bonus as points, confirms it and pays. A
    // failed ASSERT leaves just this method, not the test. It returns right after the last tap, so
    // the caller has to wait for the result.
    void JoinByOffer() {
        TapText("入会 ¥1,100");
        ASSERT_TRUE(Sees("下記３種類"));
        TapText("[ffffff]660pt");
        ASSERT_TRUE(Sees("「全額ポイント受け取り」"));
        TapText("はい");
        ASSERT_TRUE(Sees("見本ストア"));
        TapText("購入する");
    }

    // Looks at the rows once, without waiting, so the list must be up to date before the call. A
    // ticket counts as sold if its button is enabled.
    static bool SellsTickets() {
        const Object& rows = *Object::Find("TicketContainer")->Child("Rows");
        // Without rows, any_of returns false, and a test that expects no sale would pass on an
        // empty list. This check makes that case fail.
        EXPECT_GT(rows.ChildCount(), 0u);
        return std::ranges::any_of(rows.Children(), [](const Object* row) {
            return row->Child("BuyButton")->Get<Button>()->IsEnabled();
        });
    }
};

TEST_F(ShopTest, BoughtPointsAppearAtOnce) {
    Object* popup = Open();
    Wait(3);
    auto& list = *popup->Child("ShopMenu/ShopScroll")->Get<ScrollView>();
    // Scrolls to the end and back before buying, so the purchase is made in a list whose rows have
    // already moved. The ticks give the list frames to follow each jump.
    list.MoveTo(list.MaxOffset());
    Tick(2);
    list.ResetPosition();
    Tick(2);
    Tap(*popup->Child("ShopMenu/ShopScroll/PointContainer/Rows/002/AppBuyButton"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    // The total must rise without reopening the shop. It includes the 60 points of this pack,
    // which the detail view lists at the end of the test.
    EXPECT_TRUE(Sees("1310 pt"));
    EXPECT_EQ(store_->Orders().size(), 1u);
    TapText("ハート");
    Wait(1);
    EXPECT_TRUE(Sees("46 個"));
    Tap("ShopDetailButton");
    Wait(1);
    EXPECT_TRUE(Sees("60 pt")) << "the bought points are listed";
}

TEST_F(ShopTest, PointsBoughtInTheBrowserAppearInTheOpenShop) {
    Open();
    // The points are credited on the server alone. The open shop isn't tapped or reloaded by the
    // test, so the new total has to reach it through the request below.
    server_->Set("credited", 1);
    Result(CommonWebRequest::Api(CairnConfig::API_RESUME_CHECK));  // the reader returns to the app
    EXPECT_TRUE(Sees("1550 pt"));
}

TEST_F(ShopTest, AnExpiredOfferCannotBeBought) {
    const Object& offer = *Open()->Child("ShopMenu/ShopScroll/PointContainer/Rows/000");
    const auto& button = *offer.Child("BuyButton")->Get<Button>();
    // Checked first, so that the disabled button at the end proves a change and not a button that
    // never worked.
    EXPECT_TRUE(button.IsEnabled());
    // Seven days are 604,800 seconds, enough to bring the offer's countdown to zero while the shop
    // stays open.
    Clock::Advance(7 * 24 * 3600);
    ASSERT_TRUE(Sees("00:00:00"));
    EXPECT_FALSE(button.IsEnabled());
}

// The store's question must not take taps that were meant for the price.
TEST_F(ShopTest, QuickTapsOnAPriceBuyNothing) {
    // Open would wait a moment after the menu appears. This test taps as early as it can, so it
    // opens the shop directly.
    Shop::Open(TAB::POINT);
    const Object& popup = *Popup("ShopPopup");
    // Looks the button up anew each time, because the row may not exist until the shop has loaded;
    // the result is null until then.
    const auto price = [&] {
        return popup.Child("ShopMenu/ShopScroll/PointContainer/Rows/002/AppBuyButton");
    };
    ASSERT_TRUE(WaitUntil([&] { return price() && price()->IsActive(); }));
    Tap(*price());
    ASSERT_TRUE(WaitUntil([] { return Popup("SampleStore") != nullptr; }));
    // The place is kept, not the object, so each tap lands on this point whatever the store does
    // with its button meanwhile.
    const Vec2 buy = PlaceOf(*Object::Find("StoreBuy"));
    for (int i = 0; i < 3; ++i) {
        // The taps come about 0.9, 1.8 and 2.7 seconds after the question appears. Each falls
        // within a second of the one before, and none of them may buy.
        Wait(0.9f);
        Tap(buy);
    }
    ASSERT_TRUE(store_->Orders().empty());
    // Proves that the button works once the quick taps have stopped; otherwise a dead button would
    // pass the check above.
    TapText("購入する");
    EXPECT_TRUE(WaitUntil([this] { return store_->Orders().size() == 1; }));
}

TEST_F(ShopTest, IfTheStoreCannotSaveAnOrderTheReaderCanRetry) {
    const std::filesystem::path inTheWay = DataFolder::Path() / "store.json";
    const Object& popup = *Open();
    Tap(*popup.Child("ShopMenu/ShopScroll/PointContainer/Rows/002/AppBuyButton"));
    ASSERT_TRUE(Sees("見本ストア"));
    // A folder now has the name of the store's file, so the file can't be written. The folder
    // inside keeps it from being empty, so a plain remove fails as well. It is made after the
    // question appears, so nothing earlier is disturbed.
    std::filesystem::create_directories(inTheWay / "full");
    for (int i = 0; i < 2; ++i) {
        TapText("購入する");
        EXPECT_TRUE(Sees("注文を保存できません"));
    }
    // One warning for each failed attempt: two taps, two warnings.
    EXPECT_EQ(TakeWarnings().size(), 2);
    std::filesystem::remove_all(inTheWay);
    TapText("購入する");
    // The same question takes a third tap after two failures, and this time the points arrive.
    EXPECT_TRUE(WaitUntil([this] { return BoughtPoints() > 0; }));
}

TEST_F(ShopTest, MinorsNeedTheirParentsConsent) {
    // Birthdays are written as year, month and day in one number. On 2027-05-01, a reader born on
    // 2011-05-02 is still 15 and gets 5,000 yen; one born a day earlier turns 16 and gets 20,000.
    // Born on 2009-05-02 means 17, still 20,000; a day earlier means 18, with no limit and no
    // question.
    const struct {
        int birthday, limit;
        bool asksParents;
    } cases[] = {{2011'05'02, 5000, true},
                 {2011'05'01, 20000, true},
                 {2009'05'02, 20000, true},
                 {2009'05'01, std::numeric_limits<int>::max(), false}};
    // A fixed date keeps each birthday exactly on its side of the limit, whatever day the test
    // runs.
    Dates::SetNow(*Dates::Parse("2027-05-01"));
    for (const auto& [birthday, limit, asksParents] : cases) {
        // The flag would otherwise carry over from the case before, and the age wouldn't be
        // checked again.
        SessionData::Delete(SessionDataKey::AGE_VERIFY_FLAG);
        EditUser().birthDay = birthday;
        Shop::Open(TAB::POINT);
        if (asksParents) {
            TapText("いいえ");
            EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }))
                << "without consent, the shop closes";
        } else {
            EXPECT_TRUE(Sees("購入"));
        }
        // The limit is set even when consent is refused and the shop has closed.
        EXPECT_EQ(SessionData::Get<int>(SessionDataKey::MONTH_PAYMENT_LIMIT), limit) << birthday;
        Wait(2);
    }
}

TEST_F(ShopTest, AReaderUnder16CanSpendAtMost5000Yen) {
    // Without a birthday the app can't work out the age, so it asks for an age group.
    EditUser().birthDay = 0;
    Shop::Open(TAB::POINT);
    TapText("16歳未満");
    TapText("はい");
    ASSERT_TRUE(Sees("購入"));
    Wait(1);
    // Presses the button component itself instead of a place on the screen, so a row far down the
    // list need not be scrolled into view.
    const auto buy = [](const char* row) {
        Object::Find("PointContainer")->Child(row)->Child("AppBuyButton")->Get<Button>()->Tap();
    };
    // With the next purchase the sum would be 4,900 + 120 = 5,020 yen, just over the limit of
    // 5,000.
    buy("Rows/006");  // 4,900 yen
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(Sees("4000 pt")) << "the app counts the payment at once";
    buy("Rows/002");  // 120 yen
    EXPECT_TRUE(Sees("購入上限金額"));
    Wait(1);
    // The refused purchase never became an order in the store.
    EXPECT_EQ(store_->Orders().size(), 1u);

    // The next month has its own limit, even if the shop stays open.
    TapText("はい");
    // No month is longer than 31 days, so this always leads into a later month.
    constexpr std::chrono::days kMonth{31};
    server_->SetNow(Dates::Now() + kMonth);
    Clock::Advance(std::chrono::duration<float>(kMonth).count());
    // Counted before the wait, so that a new request proves that the open shop has reloaded by
    // itself.
    const std::size_t asked = CountCalls(CairnConfig::API_GET_SHOP);
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_SHOP) > asked; }));
    Wait(1);
    buy("Rows/002");
    EXPECT_TRUE(Sees("見本ストア"));
}

TEST_F(ShopTest, NoTicketIsSoldWhileAnotherTicketIsActive) {
    using namespace std::chrono_literals;
    // A fixed start from which the later times are counted: the first ticket runs for 24 hours,
    // the second for 3 hours after it.
    const DateTime begin = Dates::Now() + 72h;  // the ticket for new readers has ended
    server_->SetNow(begin);
    Open(TAB::UNLIMITED_TICKET);
    EXPECT_TRUE(Sees("夜ふかしチケット\n(3h)"));
    EXPECT_TRUE(Sees("まる一日よみほチケット (24h)")) << "a long name and the hours share a line";
    TapText("¥610");
    ASSERT_TRUE(Sees("まだ使用していない")) << "a warning about the reader's free ticket";
    TapText("購入する");
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    // The last digit is left out, so any time from 23:59:50 to 23:59:59 matches and the test
    // needn't hit an exact second.
    EXPECT_TRUE(Sees("よみほタイム(あと 23:59:5"));
    Wait(2);
    EXPECT_FALSE(SellsTickets());
    Close();
    Open(TAB::UNLIMITED_TICKET);
    EXPECT_FALSE(SellsTickets()) << "no ticket is sold while one is running";

    // The ticket ends while the shop is open.
    server_->SetNow(begin + 24h - 10s);
    BeginNewRun();
    Open(TAB::UNLIMITED_TICKET);
    EXPECT_FALSE(SellsTickets());
    server_->SetNow(begin + 24h);
    ASSERT_TRUE(Sees("終了しました"));
    EXPECT_TRUE(SellsTickets());
    TapText("もっと読む");
    EXPECT_TRUE(Sees("夜ふかしチケット\n(3h)")) << "the shop offers another ticket";
    Wait(1);
    EXPECT_TRUE(SellsTickets());
    TapText("¥250");
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(Sees("よみほタイム(あと 02:59:5"));
    TapText("履歴");
    // The second ticket is bought shortly after begin + 24h and lasts 3 hours. The extra 30
    // seconds cover the time that passed before it was bought.
    server_->SetNow(begin + 27h + 30s);
    Clock::Advance(3 * 3600);
    ASSERT_TRUE(Sees("終了しました"));
    TapText("もっと読む");
    EXPECT_TRUE(Sees("夜ふかしチケット\n(3h)")) << "the ticket's end is also announced in the history";
    Wait(2);
    EXPECT_TRUE(SellsTickets()) << "tickets are sold again";
    // The message and whatever it opened are gone; the shop is the one popup left.
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    Close();
    Open(TAB::POINT);
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "the end is announced only once";
}

// A web page that was opened in the shop can open the shop again.
TEST_F(ShopTest, ATicketBoughtInAnotherShopIsNotSoldTwice) {
    Open(TAB::UNLIMITED_TICKET);
    // Lies over the first shop, which loaded its tickets before the purchase and stays open below.
    Shop::Open(TAB::UNLIMITED_TICKET);
    Wait(3);
    TapText("¥250");
    // Accepts the warning about the unused free ticket; the same words on the store's button below
    // then pay.
    TapText("購入する");
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(Sees("よみほタイム(あと 02:59:5"));
    Wait(2);
    CommonPopupManager::ClosePopup();
    Wait(2);
    // With the upper shop closed, this looks at the lower one, which must have learned of the
    // ticket bought above it.
    EXPECT_FALSE(SellsTickets());
}

TEST_F(ShopTest, ABoughtPlanRenewsMonthly) {
    server_->SetNow(*Dates::Parse("2027-05-01 12:00:00"));
    Open(TAB::SUBSCRIBE);
    TapText("入会 ¥1,100");
    ASSERT_TRUE(Sees("下記３種類"));
    TapText("[ffffff]330pt+30[-][ce5396]♥");
    ASSERT_TRUE(Sees("「ハーフ＆ハーフ受け取り」"));
    TapText("はい");
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(Sees("1ヶ月目"));
    Wait(2);
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "no other popup is open";
    // Of the 330 points on the button, 275 count as bought.
    EXPECT_EQ(BoughtPoints(), 275);

    // The plan renews while the shop or its history is open.
    for (const int month : {1, 2}) {
        // Month 1 ends on 2027-06-01 and month 2 on 2027-07-01, both at noon, the hour at which
        // the plan was bought.
        const DateTime end = *Dates::Parse(fmt::format("2027-{:02}-01 12:00:00", 5 + month));
        // The shop opens one minute before the end, so it loads the old month and has to notice
        // the change by itself.
        server_->SetNow(end - std::chrono::minutes(1));
        BeginNewRun();
        Open(TAB::SUBSCRIBE);
        EXPECT_TRUE(Sees(fmt::format("{}ヶ月目", month)));
        // In the second round the history covers the plans when the month ends; the test returns
        // to them afterwards and expects the new month there too.
        if (month == 2) TapText("履歴");
        server_->SetNow(end + std::chrono::seconds(1));
        // 61 seconds pass the remaining minute by one, which matches the server's time set above.
        Clock::Skip(61);
        Wait(2);
        if (month == 2) TapText("ショップ");
        EXPECT_TRUE(Sees(fmt::format("{}ヶ月目", month + 1)));
    }
}

// The server may still send the offer after it has ended.
TEST_F(ShopTest, AnEndedOfferReloadsTheShopOnlyOnce) {
    const DateTime now = *Dates::Parse("2027-05-01 12:00:00");
    server_->SetNow(now);
    const Json::Object plan{{"type", 2}, {"item_id", 301}, {"product_id", "pirou.plan.low"}, {"price", 1100}};
    const Json::Object offer{{"now_date_time", Dates::Text(now)},
                             {"subscribe_limited_item_time", Dates::Text(now + std::chrono::minutes(1))},
                             {"custom_low_plan_beginner_item_deal_amount", "500"},
                             {"custom_high_plan_beginner_item_deal_amount", "500"}};
    // The reply is fixed, so a reload brings the same ended offer again. A shop that reloaded for
    // every ended offer would keep asking the server.
    server_->SetFault(CairnConfig::API_GET_SHOP, 200,
                      Sample::Wire::Success({{"subscribe_item", Json::Array{plan}},
                                             {"subscribe_beginner_item_info", Json::Array{offer}}}));
    BeginNewRun();
    Open(TAB::SUBSCRIBE);
    EXPECT_TRUE(Sees("さらに500円お得"));
    const std::size_t asked = CountCalls(CairnConfig::API_GET_SHOP);
    server_->SetNow(now + std::chrono::minutes(2));
    Clock::Skip(120);
    Wait(5);
    // Exactly one more request: none would leave the ended offer on screen, and two would mean
    // that the reload repeats itself.
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_SHOP), asked + 1);
}

TEST_F(ShopTest, TheMonthlyBonusCanBeChangedDuringASubscription) {
    server_->ChangeUser(user_, [](Sample::User& user) {
        // Writes a paid plan and its bonus straight into the server's state, so no purchase has to
        // be played. Bonus 1 belongs to item 301 and must become 3 below.
        user.state["orders"] = {
            {"1", {{"product", "pirou.plan.low"}, {"price", 1100}, {"time", 1'798'000'000}}}};
        user.state["plan_bonus"] = {{"301", 1}};
    });
    BeginNewRun();
    Open(TAB::SUBSCRIBE);
    TapText("[ffffff]60[-][ce5396]♥");
    ASSERT_TRUE(Sees("に変更しますか？"));
    TapText("はい");
    ASSERT_TRUE(Sees("受け取り方法を変更しました"));
    TapText("OK");
    Wait(2);
    // Asks the server's user and not the screen, so the change has really been saved.
    EXPECT_EQ(Sample::BonusKind(server_->GetUser(user_), 301), 3);
    EXPECT_EQ(*PopupPanel::popupCount, 1);
}

TEST_F(ShopTest, ASubscriptionMissingOnTheServerCanBeRestored) {
    const auto purchase = Begin(Purchases::Buy("pirou.plan.normal"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    // The server forgets the plan while the store still has its order, which is the state that
    // restoring is meant for.
    server_->ChangeUser(user_, [](Sample::User& user) { user.state.erase("orders"); });
    Open(TAB::SUBSCRIBE);
    TapText("月額プラン復元");
    ASSERT_TRUE(Sees("継続情報を復元します"));
    TapText("はい");
    ASSERT_TRUE(Sees("復元しました"));
    TapText("はい");
    EXPECT_TRUE(Sees("1ヶ月目"));
    // Restoring reuses the order in the store and makes no second one.
    EXPECT_EQ(store_->Orders().size(), 1u);
    // The first call came from the purchase and the last from restoring, so comparing the two ends
    // shows how the receipts differ.
    const auto receipts = server_->Calls(Tacet::TcAppConfig::PURCHASE_API);
    EXPECT_TRUE(receipts.front().fields.contains("pf_price"));
    EXPECT_FALSE(receipts.back().fields.contains("pf_price")) << "a restored plan isn't paid again";
}

TEST_F(ShopTest, TheSecondSubscriptionIsRestoredEvenIfTheFirstFails) {
    for (const char* plan : {"pirou.plan.low", "pirou.plan.normal"}) {
        const auto purchase = Begin(Purchases::Buy(plan));
        TapText("購入する");
        ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    }
    server_->ChangeUser(user_, [](Sample::User& user) { user.state.erase("orders"); });
    // The new store uses the same file, so it knows both orders, but it refuses the plan that was
    // bought first.
    SetService<Billing>(std::make_unique<DecliningStore>(DataFolder::Path() / "store.json"));
    Open(TAB::SUBSCRIBE);
    TapText("月額プラン復元");
    TapText("はい");
    EXPECT_TRUE(Sees("1ヶ月目"));
    Wait(2);
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "no message is open";
}

TEST_F(ShopTest, ShowsPricesInTheStoresCurrency) {
    // Starts from a real reply and changes just what matters, so the rest of the shop stays as
    // usual.
    const Json::Tree reply =
        Result(CommonWebRequest::Api(CairnConfig::API_GET_SHOP, {{"bonus_set_appli_flag", 1}}));
    Json::Object shop = reply->as_object();
    // Clears both flags, so that no pack is presented as a special offer.
    for (Json::Value& pack : shop["point_item"].as_array())
        for (const char* flag : {"is_limited_item", "is_login_bonus_sale"}) pack.as_object()[flag] = "0";
    server_->SetFault(CairnConfig::API_GET_SHOP, 200, Sample::Wire::Success(shop));
    SetService<Billing>(std::make_unique<StoreAbroad>());
    Open();
    EXPECT_TRUE(Sees("$1.99"));
    EXPECT_TRUE(Sees("¥1,200"));
    // The prices are on screen by now, so this needs no waiting. A price that brings its own
    // currency sign must not get a yen sign in front.
    EXPECT_FALSE(Sees("¥$", 0));
}

TEST_F(ShopTest, TheSubscriptionPopupOffersPlansWithABonus) {
    CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup");
    JoinByOffer();
    EXPECT_TRUE(Sees("1ヶ月目")) << "the shop opens and shows the new plan";
    EXPECT_EQ(*PopupPanel::popupCount, 1);
}

TEST_F(ShopTest, TheSubscriptionPopupOffersOnePlanIfNewerPlansAreDisabled) {
    EditUser().subscriptionContinuedMonths = 3;
    const auto open = [] { CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup"); };
    // The switches add up: the first round has one table turned off, the second has both.
    for (const auto& [table, id, number] : {std::tuple("m_function_s", "m_function_s_id", 11),
                                            std::tuple("m_function_l", "m_function_l_id", 10)}) {
        TurnOff(table, id, number);
        open();
        EXPECT_TRUE(Sees("カスタム月額プラン入会 ¥1,100")) << number;
        EXPECT_FALSE(Sees("月額プラン説明", 0)) << number;
        Wait(1);
        Close();
    }
    // Without any plan in the reply there is no price, and the button must not sell anything.
    server_->SetFault(CairnConfig::API_GET_SHOP, 200, Sample::Wire::Success({}));
    open();
    ASSERT_TRUE(Sees("カスタム月額プラン入会 ---"));
    EXPECT_FALSE(Object::Find("BuyButton")->Get<Button>()->IsEnabled());
}

TEST_F(ShopTest, JoiningAPlanFromAWebPageClosesThePage) {
    bool isBack = false;
    // isBack records whether the shop reports that the reader left it. Joining must leave this
    // shop open, so it has to stay false.
    Shop::Open(TAB::POINT, [&isBack] { isBack = true; });
    Wait(2);
    // Three popups now lie on each other: the shop, the web page and the offer. After joining, the
    // count must be 1.
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_WEBVIEW);
    CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup");
    JoinByOffer();
    EXPECT_TRUE(Sees("1ヶ月目"));
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "only the shop is still open";
    EXPECT_FALSE(isBack);
}

TEST_F(ShopTest, OlderPlansAreSoldIfNewerPlansAreDisabled) {
    // The test goes through four states: one switch off for a new reader and for a member of three
    // months, then both switches off for the same two readers.
    TurnOff("m_function_s", "m_function_s_id", 11);
    Open(TAB::SUBSCRIBE);
    EXPECT_TRUE(Sees("カスタム月額プラン入会 ¥11,000"));
    EXPECT_FALSE(Sees("カスタム月額プラン入会 ¥1,100", 0)) << "only one plan with a bonus is sold";
    Close();
    EditUser().subscriptionContinuedMonths = 3;
    Open(TAB::SUBSCRIBE);
    EXPECT_TRUE(Sees("3ヶ月目"));
    EXPECT_FALSE(Sees("カスタム月額プラン入会 ¥1", 0)) << "members reach the other plan through its picture";
    Close();
    EditUser().subscriptionContinuedMonths = 0;
    TurnOff("m_function_l", "m_function_l_id", 10);
    Open(TAB::SUBSCRIBE);
    EXPECT_TRUE(Sees("月額プラン入会 ¥1,100"));
    Close();
    EditUser().subscriptionContinuedMonths = 3;
    Open(TAB::SUBSCRIBE);
    EXPECT_TRUE(Sees("3ヶ月目"));
}

TEST_F(ShopTest, ADuplicatePlanIsShownOnce) {
    server_->SetFault(CairnConfig::API_GET_SHOP, 200,
                      Sample::Wire::Success({{"subscribe_item", Json::Array{kNormalPlan, kNormalPlan}}}));
    Open(TAB::SUBSCRIBE);
    const auto plans = Object::Find("SubscribeContainer")->Child("Rows")->All<Button>();
    // Counts by the name of each button's object, so other buttons in the rows don't matter.
    EXPECT_EQ(std::ranges::count(plans, "BuyButton", [](const Button* each) { return each->Host().Name(); }),
              1);
}

TEST_F(ShopTest, NothingIsChargedIfTheBonusCannotBeSaved) {
    Open(TAB::SUBSCRIBE);
    TapText("入会 ¥1,100");
    ASSERT_TRUE(Sees("下記３種類"));
    // Refused from here on, when the choice of bonuses is already open, so that saving the bonus
    // is the step that fails. The bonus is saved before the store is asked, which is why no order
    // exists.
    server_->Refuse(CairnConfig::API_POST_SUBSCRIPTION_SELECT, 5, "いまは選べません。");
    TapText("[ffffff]660pt");
    ASSERT_TRUE(Sees("「全額ポイント受け取り」"));
    TapText("はい");
    ASSERT_TRUE(Sees("いまは選べません。"));
    EXPECT_THAT(store_->Orders(), IsEmpty());
}

TEST_F(ShopTest, APlanCanBeBoughtEvenIfTheReplyOmitsItsBonus) {
    Open(TAB::SUBSCRIBE);
    TapText("入会 ¥1,100");
    ASSERT_TRUE(Sees("下記３種類"));
    // The request succeeds, but its reply holds null instead of the chosen bonus. The purchase
    // must go on to the store all the same.
    server_->SetFault(CairnConfig::API_POST_SUBSCRIPTION_SELECT, 200,
                      Sample::Wire::Success({{"subscription_select_type", nullptr}}));
    TapText("[ffffff]660pt");
    ASSERT_TRUE(Sees("「全額ポイント受け取り」"));
    TapText("はい");
    EXPECT_TRUE(Sees("見本ストア"));
}

TEST_F(ShopTest, BonusesAreListedEvenIfTheirIdsAreMissing) {
    const Json::Tree shop =
        Result(CommonWebRequest::Api(CairnConfig::API_GET_SHOP, {{"bonus_set_appli_flag", 1}}));
    // The reply is const, so the ids are removed from a copy.
    Json::Object unnumbered(shop->as_object(), {});
    for (Json::Value& bonus : unnumbered["new_subscription_select_info"].as_array())
        bonus.as_object().erase("subscription_select_id");
    server_->SetFault(CairnConfig::API_GET_SHOP, 200, Sample::Wire::Success(unnumbered));
    Open(TAB::SUBSCRIBE);
    TapText("入会 ¥1,100");
    ASSERT_TRUE(Sees("下記３種類"));
    for (const char* bonus : {"[ffffff]660pt", "[ffffff]330pt+30[-][ce5396]♥", "[ffffff]60[-][ce5396]♥"})
        EXPECT_TRUE(Sees(bonus));
}

// The app asks for the bonus even if the server doesn't say which plans have one.
TEST_F(ShopTest, BuyingACustomPlanRequiresChoosingABonus) {
    const Json::Tree shop =
        Result(CommonWebRequest::Api(CairnConfig::API_GET_SHOP, {{"bonus_set_appli_flag", 1}}));
    Json::Object listed(shop->as_object(), {});
    const auto plan = [](const char* product, int item) -> Json::Object {
        return {{"product_id", product}, {"item_id", item}, {"price", 1100}};
    };
    // The records say 1,100 yen but the buttons show 11,000, so the price on a button doesn't come
    // from this reply.
    const Json::Object normal = plan("pirou.plan.normal", 303), high = plan("pirou.plan.high", 302);
    const Json::Object unknown = plan("pirou.plan.high", 304);  // the server lists no bonuses for item 304
    // Each pair of plans comes in both orders, since the result must not depend on which is listed
    // first. The cases with the newer button stand first, because the switch stays off once it is
    // turned off.
    const std::tuple<const char*, Json::Array> cases[] = {
        {"入会 ¥11,000", {high, normal}},
        {"入会 ¥11,000", {normal, high}},
        {"カスタム月額プラン入会 ¥11,000", {high, normal}},
        {"カスタム月額プラン入会 ¥11,000", {normal, high}},
        {"カスタム月額プラン入会 ¥11,000", {normal, unknown}}};
    for (const auto& [button, plans] : cases) {
        // The string_view makes this compare the characters; two plain pointers would be compared
        // by address.
        if (button != std::string_view("入会 ¥11,000")) TurnOff("m_function_s", "m_function_s_id", 11);
        listed["subscribe_item"] = plans;
        server_->SetFault(CairnConfig::API_GET_SHOP, 200, Sample::Wire::Success(listed));
        Open(TAB::SUBSCRIBE);
        TapText(button);
        ASSERT_TRUE(Sees("下記３種類")) << boost::json::serialize(plans);
        // The shop below has a CloseButton too, so the popup is named.
        TapIn("ShopSubscriptionSelectPopup", "CloseButton");
        Close();
    }
}

TEST_F(ShopTest, ANormalPlanIsSoldWithoutChoosingABonus) {
    TurnOff("m_function_s", "m_function_s_id", 11);
    // The second plan has neither type nor item_id, so the app can recognise it by its product
    // alone.
    for (Json::Object plan : {Json::Object{{"type", 1}, {"item_id", 303}}, Json::Object()}) {
        const Json::Object bonus{{"m_item_id", Json::NumberIn(plan, "item_id")}, {"type", 1}};
        plan["product_id"] = "pirou.plan.normal";
        plan["price"] = 1100;
        server_->SetFault(CairnConfig::API_GET_SHOP, 200,
                          Sample::Wire::Success({{"subscribe_item", Json::Array{plan}},
                                                 {"new_subscription_select_info", Json::Array{bonus}}}));
        Open(TAB::SUBSCRIBE);
        EXPECT_TRUE(Sees("ノーマル月額プラン入会 ¥1,100"));
        Close();
    }
}

TEST_F(ShopTest, TheHistoryShowsElevenRowsUntilMoreAreRequested) {
    server_->ChangeUser(user_, [](Sample::User& user) {
        Json::Array bookings;
        // Twelve records, an hour apart: one more than the list shows at first.
        for (int i = 0; i < 12; ++i)
            bookings.push_back({{"what", fmt::format("第{}話", i + 1)},
                                {"path", "/api/post_exchange_item_api.php"},
                                {"time", 1'800'000'000 + i * 3600},
                                {"currency", 0},
                                {"count", -30}});
        user.state["bookings"] = bookings;
    });
    Shop::Open(TAB::HISTORY);
    ASSERT_TRUE(Sees("-30pt"));
    Wait(1);
    const Object& grid = *Object::Find("PointHistoryContainer")->Child("Grid");
    EXPECT_EQ(std::ranges::count_if(grid.Children(), &Object::IsShown), 11);
    Object::Find("PointHistoryContainer")->Child("More/MoreButton")->Get<Button>()->Tap();
    // Counted right after the tap without waiting, so the twelfth row must appear at once.
    EXPECT_EQ(std::ranges::count_if(grid.Children(), &Object::IsShown), 12);
    TapText("月額プラン");
    EXPECT_TRUE(Sees("履歴がありません"));
    TapText("ショップ");
    EXPECT_TRUE(Sees("購入"));
}

TEST_F(ShopTest, AnInterruptedPurchaseIsResumed) {
    Open();
    Tap(*Object::Find("PointContainer")->Child("Rows/002/AppBuyButton"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    // Restarts right after the payment: the store has the order, but the points haven't been
    // credited.
    BeginNewRun();
    Shop::Open(TAB::POINT);
    ASSERT_TRUE(Sees("再開します"));
    TapText("はい");
    ASSERT_TRUE(Sees("処理が完了しました"));
    EXPECT_EQ(User().chargePoint, 60);
    // Resuming delivers the order that was paid and doesn't charge again.
    EXPECT_EQ(store_->Orders().size(), 1u);
}

TEST_F(ShopTest, AnUnfinishedPurchaseIsResumedBeforeANewPurchaseCanBegin) {
    Begin(Purchases::Buy("pirou.point.2500"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    BeginNewRun();
    // The age counts as checked, so its question can't come before the message that this test
    // waits for.
    SessionData::Set(SessionDataKey::AGE_VERIFY_FLAG, true);
    SessionData::Set(SessionDataKey::MONTH_PAYMENT_LIMIT, 5000);
    Shop::Open(TAB::POINT);
    const Object& rows = *Object::Find("PointContainer")->Child("Rows");
    const auto isResumed = [](std::string_view text) { return text.find("再開します") != text.npos; };
    // Taps the button as soon as it can be tapped.
    ASSERT_TRUE(WaitUntil([&] {
        // The row may not have loaded yet, so the button can be null. The tap is repeated at each
        // check until the message appears, which leaves no gap in which a new purchase could
        // begin.
        const Object* button = rows.Child("002/AppBuyButton");
        if (button && OnScreen::FindTapArea(*button)) Tap(*button);
        return OnScreen::FindLabel(isResumed) != nullptr;
    }));
    EXPECT_FALSE(Sees("見本ストア", 0));
    TapText("はい");
    ASSERT_TRUE(Sees("4000 pt"));
    EXPECT_EQ(store_->Orders().size(), 1u);
}

TEST_F(ShopTest, AnInterruptedTicketPurchaseCanBeResumedOrDeclined) {
    Begin(Purchases::Buy("pirou.ticket.24"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    BeginNewRun();
    // The reply says in both rounds that the ticket may be bought. When the button is disabled in
    // the second round, that comes from the running ticket and not from this flag.
    const Json::Object ticket{{"product_id", "pirou.ticket.24"},
                              {"name", "24"},
                              {"price", 610},
                              {"limit_time", 24},
                              {"ticket_buy_flag", true},
                              {"unlimited_info_url", ""}};
    server_->SetFault(CairnConfig::API_GET_SHOP, 200,
                      Sample::Wire::Success({{"unlimited_ticket_item", Json::Array{ticket}}}));
    // Declining comes first, because it leaves the purchase unfinished and the next round can
    // offer it again. Accepting first would use it up.
    for (const bool isWanted : {false, true}) {
        Open(TAB::UNLIMITED_TICKET);
        ASSERT_TRUE(Sees("再開します"));
        TapText("はい");
        ASSERT_TRUE(Sees("まだ使用していない")) << "a warning about the reader's free ticket";
        TapText(isWanted ? "購入する" : "キャンセル");
        EXPECT_EQ(Sees("処理が完了しました", 3), isWanted);
        EXPECT_EQ(TicketTime::IsRunning(User().unlimitedTicketInfo), isWanted);
        if (isWanted) TapText("はい");
        Wait(1);
        EXPECT_EQ(SellsTickets(), !isWanted);
        Close();
    }
}

// After the interruption, the reader buys another ticket. While that ticket runs, the app doesn't offer to
// resume the interrupted purchase.
TEST_F(ShopTest, WhileATicketIsActiveAnInterruptedPurchaseIsNotResumed) {
    Begin(Purchases::Buy("pirou.ticket.24"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    BeginNewRun();
    Open(TAB::UNLIMITED_TICKET);
    ASSERT_TRUE(Sees("再開します"));
    TapText("はい");
    TapText("キャンセル");
    Wait(1);
    Close();
    const auto purchase = Begin(Purchases::Buy("pirou.ticket.3"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
    Open(TAB::UNLIMITED_TICKET);
    // Gives the message three seconds to appear, since a check at once could pass before the shop
    // had decided.
    EXPECT_FALSE(Sees("再開します", 3));
    // The ticket that runs is the one for 3 hours, not the interrupted one for 24.
    EXPECT_EQ(User().unlimitedTicketInfo->limitTimeInterval, 3);
}

TEST_F(ShopTest, ResumingAPurchaseSaysIfTheTicketWasAlreadyGranted) {
    // The server receives the receipt and grants the ticket, but its reply breaks off, so the app
    // takes the purchase for unfinished.
    server_->LoseReply(Tacet::TcAppConfig::PURCHASE_API, Sample::ConnectionBreak::Within);
    Begin(Purchases::Buy("pirou.ticket.24"));
    ASSERT_TRUE(Sees("見本ストア"));
    TapText("購入する");
    ASSERT_TRUE(Sees("リトライ"));
    BeginNewRun();
    Shop::Open(TAB::UNLIMITED_TICKET);
    ASSERT_TRUE(Sees("再開します"));
    TapText("はい");
    EXPECT_TRUE(Sees("以前付与されています"));
}

TEST_F(ShopTest, ShowsEachIntroductoryTextOnlyOnce) {
    ShowGuides(true);
    BeginNewRun();
    TurnOff("m_function_l", "m_function_l_id", 10);
    Open();
    ASSERT_TRUE(Sees("ショップへようこそ"));
    EXPECT_TRUE(Sees("毎月交換できます")) << "the text is that of the older plan";
    TapText("次へ");
    ASSERT_TRUE(Sees("選択できます"));
    Tap("Background");
    TapText("よみほ");
    // The tab is tapped twice, and the last check makes sure that its text doesn't come back after
    // it was closed.
    TapText("よみほ");
    ASSERT_TRUE(Sees("購入することができます"));
    Tap("Background");
    ASSERT_TRUE(Sees("よみほタイムの詳細は"));
    Tap("Background");
    // Two texts are registered as seen, one for the shop and one for the tickets.
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_TUTORIAL_REGIST) == 2; }));
    EXPECT_FALSE(Sees("購入することができます", 0));
}

TEST_F(ShopTest, OpensWithoutPricesIfTheStoreDoesNotReply) {
    store_->SetFault(Sample::Store::Fault::ChargesWithoutReply);
    Open();
    EXPECT_TRUE(Sees("---"));
}

TEST_F(ShopTest, TheSubscriptionPopupOpensEvenIfTheStoreDoesNotReply) {
    store_->SetFault(Sample::Store::Fault::ChargesWithoutReply);
    // Without a birthday, the question about the reader's age has to follow once the popup is
    // ready.
    EditUser().birthDay = 0;
    CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup");
    const auto isBusy = [] { return CommonWebRequest::GetLoadingPanel()->IsEnabledAndShown(); };
    Wait(5);
    // After five seconds the app still waits for the store's prices. It must then give up, hide
    // the loading panel and go on to the question.
    EXPECT_TRUE(isBusy());
    ASSERT_TRUE(Sees("16歳未満"));
    EXPECT_FALSE(isBusy());
}

TEST_F(ShopTest, SkipsInvalidAndDuplicatePacks) {
    // Every pack has the same m_item_id, so duplicates must be told by product_id; otherwise the
    // pack of 500 would be dropped too.
    const auto pack = [](const char* product) -> Json::Object {
        return {{"m_item_id", 1},
                {"product_id", product},
                {"name", "60"},
                {"price", 120},
                {"is_limited_item", false}};
    };
    Json::Object broken = pack("pirou.point.240");
    broken["price"] = "free";
    // Of the five entries, the first and the last remain. The one without a numeric price, the
    // repeated one and the plain number are skipped, yet just one warning is logged.
    const Json::Array packs{pack("pirou.point.60"), broken, pack("pirou.point.60"), 5,
                            pack("pirou.point.500")};
    server_->SetFault(CairnConfig::API_GET_SHOP, 200, Sample::Wire::Success({{"point_item", packs}}));
    Open();
    EXPECT_EQ(Object::Find("PointContainer")->Child("Rows")->ChildCount(), 2u);
    EXPECT_THAT(TakeWarnings(), SizeIs(1));
}

class LandscapeShopTest : public StoreScreen {
protected:
    LandscapeShopTest() {
        Window::OpenInMemory({800, 450});
        // The design has the same size as the window, so the layout isn't scaled and must fit into
        // a height of 450 as it is.
        Root()->Get<UIRoot>()->SetDesignSize({800, 450});
        SetResolution::Set(SetResolution::Resolution::LandScape_Left);
    }
};

TEST_F(LandscapeShopTest, FitsTheScreen) {
    // Naming std::pair in the first entry fixes the type of the list, so the second entry can use
    // plain braces.
    for (const auto& [tab, words] : {std::pair(TAB::POINT, "購入"), {TAB::SUBSCRIBE, "ノーマル月額プラン"}}) {
        Shop::Open(tab);
        ASSERT_TRUE(Sees(words));
        if (tab == TAB::SUBSCRIBE) {
            TapText("入会 ¥1,100");
            ASSERT_TRUE(Sees("下記３種類"));
            Wait(1);
            // The plans are the last entry, so the test may end here with the popup still open.
            return;
        }
        EXPECT_FALSE(Object::Find("PointContainer")->Child("Links/HowToButton")->IsShown());
        Tap("CloseButton");
        Wait(2);
    }
}

TEST_F(LandscapeShopTest, TextsOfThePlansKeepAReadableSize) {
    CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup");
    ASSERT_TRUE(Sees("[ffffff]660pt"));
    // A scale of 1 means that the popup isn't shrunk to fit the low window, which would make its
    // texts too small.
    EXPECT_EQ(Popup("ShopSubscriptionPopup")->Scale().y, 1);
    Tap("CloseButton");
}

TEST_F(LandscapeShopTest, HidesLinksToOlderPlans) {
    // Both links are in the reply, so their absence below is the app's choice and not missing
    // data.
    server_->SetFault(CairnConfig::API_GET_SHOP, 200,
                      Sample::Wire::Success({{"subscribe_item", Json::Array{kNormalPlan}},
                                             {"old_subscribe_guide_url", "/webview/shop_plan.php"},
                                             {"how_to_subscribe_url", "/webview/shop_plan.php"}}));
    // Opens the shop, collects the captions of every button in the plan's rows and closes it
    // again, so that it can be called once for each kind of reader. Each button needs a child
    // named Label.
    const auto buttons = [](const char* awaited) {
        Shop::Open(TAB::SUBSCRIBE);
        EXPECT_TRUE(Sees(awaited));
        std::vector<std::string> captions;
        for (const Button* button : Object::Find("SubscribeContainer")->Child("Rows")->All<Button>())
            captions.push_back(button->Host().Child("Label")->Get<Label>()->Text());
        Tap("CloseButton");
        Wait(2);
        return captions;
    };
    TurnOff("m_function_s", "m_function_s_id", 11);
    EXPECT_THAT(buttons("ノーマル月額プラン入会"), ElementsAre("ノーマル月額プラン入会 ¥1,100"));
    TurnOff("m_function_l", "m_function_l_id", 10);
    EditUser().subscriptionContinuedMonths = 3;
    // A member sees the running month and no button at all, neither for buying nor for the links.
    EXPECT_THAT(buttons("3ヶ月目"), IsEmpty());
}

}  // namespace
