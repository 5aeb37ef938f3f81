/*
 * Checks that a payment made through CommonWebRequest::Spend is charged once at most, whatever
 * happens to the call or its reply. The tests add a path to the sample server that sells a story
 * for 30 points, then lose, delay or refuse calls to it. After a failure, Spend loads the balance
 * and lets a PaymentCheck decide whether the payment went through before it sends anything again.
 * ExpectPaid compares the server's ledger and balance with what the app believes, so a double
 * charge and an outdated balance both show up.
 */
#include "shell/calls/spend.h"

#include <gmock/gmock.h>

#include "sample/server/http/wire.h"
#include "sample/server/readers/belongings.h"
#include "shell/calls/refresh_user.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

namespace {

using Sample::Currency;

constexpr char kPath[] = "/api/test_spend_api.php";
constexpr int kPrice = 30, kStory = 101;

const Sample::CallHandler buy(kPath, [](Sample::Request& request) -> Json::Object {
    // Pay takes the points or returns false. In that case the call fails here, before the reader
    // can own the story.
    if (!Pay(request, Currency::Point, kPrice, "story")) return request.Fail(9, "足りません。");
    SetOwned(request.user, Sample::Goods::Story, kStory);
    return {{"bought", kStory}};
});

constexpr char kRenewing[] = "/api/test_renewing_api.php";
// Announces new data in every reply, whatever time the app has sent.
const Sample::CallHandler renew(kRenewing, [](Sample::Request&) -> Json::Object {
    return {{"renew_data_flag", true}, {"last_base_time_u", 1700000000}};
});

class SpendTest : public ServerScreen {
protected:
    SpendTest() {
        id_ = BecomeUser().id;
        // The app has to know the new user's balance before it is noted as the starting point.
        Result(CommonWebRequest::RefreshUser());
        before_ = User().TotalPoint();
    }
    // The timeout is a global setting which one test shortens, so later tests need the old value
    // back.
    ~SpendTest() override { Tacet::TcAppConfig::API_TIMEOUT = usualTimeout_; }

    static auto Buy(PaymentCheck proof = PaymentCheck::ByPoints(kPrice)) {
        return Begin(CommonWebRequest::Spend(kPath, {}, std::move(proof)));
    }
    // A check with a fixed finding: it makes its call to API_GET_MYPAGE but ignores the content of
    // the reply.
    static PaymentCheck Always(PaymentCheck::Result finding) {
        return {CairnConfig::API_GET_MYPAGE, {}, [=](const Json::Value&) { return finding; }};
    }
    static bool IsOver(const std::shared_ptr<std::optional<Payment>>& payment) {
        return WaitUntil([&] { return payment->has_value(); });
    }
    // Makes a payment that goes through, but whose reply is lost. The balance can't be loaded until the
    // reader has left the screen.
    void LeaveWithoutAnAnswer() {
        server_->LoseReply(kPath);
        // While this fault lasts, the app can't find out whether the points were taken. It must be
        // set before Buy, as the app loads the balance as soon as the reply is lost.
        server_->SetFault(CairnConfig::API_GET_COMMON_USER, Sample::Fault::InternalError);
        Buy();
        ASSERT_TRUE(Sees("リトライ"));
        // Stopping the tasks stands for leaving the screen. The fault is cleared only afterwards,
        // so the open payment can't be confirmed before its caller is gone.
        Caller().StopAllTasks();
        CommonPopupManager::ClosePopup();
        server_->ClearFault(CairnConfig::API_GET_COMMON_USER);
    }
    std::size_t Sent() const { return CountCalls(kPath); }
    std::size_t Paid() const { return Ledger(server_->GetUser(id_)).size(); }
    // Checks that the reader has paid this many times, according to both the server and the app.
    void ExpectPaid(int times) {
        // The first two lines look at the server, the last two at the app. After one payment, both
        // balances must be exactly 30 points lower and the story must be owned.
        EXPECT_EQ(Paid(), times);
        EXPECT_EQ(before_ - BalanceOf(server_->GetUser(id_), Currency::Point).Total(), times * kPrice);
        EXPECT_EQ(before_ - User().TotalPoint(), times * kPrice);
        EXPECT_EQ(User().isGstoryPurchase(kStory), times > 0);
    }

    std::string id_;
    int before_ = 0;
    // Read before the test body can change the timeout, and used to restore it.
    const int usualTimeout_ = Tacet::TcAppConfig::API_TIMEOUT;
};

TEST_F(SpendTest, TheReplyToAPaymentUpdatesTheBalance) {
    const auto payment = Buy();
    ASSERT_TRUE(IsOver(payment));
    ASSERT_TRUE(**payment);
    EXPECT_EQ((*payment)->data->at("bought"), kStory);
    ExpectPaid(1);
}

// The caller may be gone before the reply, for example because a link has opened another screen.
TEST_F(SpendTest, AfterAPaymentTheBalanceUpdatesEvenIfThePopupHasClosed) {
    Object* popup = Object::Create("Popup", Root());
    const auto spend = []() -> Task<> {
        co_await CommonWebRequest::Spend(kPath, {}, PaymentCheck::ByPoints(kPrice));
    };
    popup->Add<Widget>()->Start(spend());
    popup->DestroyNow();
    // Nobody awaits the payment any more, so the lower balance is the only sign that the reply was
    // handled.
    EXPECT_TRUE(WaitUntil([this] { return User().TotalPoint() < before_; }));
    ExpectPaid(1);
}

// The caller is gone before a reply arrives.
TEST_F(SpendTest, AfterALostReplyTheBalanceIsLoadedAgain) {
    LeaveWithoutAnAnswer();
    EXPECT_TRUE(WaitUntil([this] { return User().TotalPoint() < before_; }));
    ExpectPaid(1);
}

// An outdated balance could confirm the wrong payment.
TEST_F(SpendTest, APaymentFailsWhileTheBalanceIsUnknown) {
    LeaveWithoutAnAnswer();
    // The second payment never reaches the server. The app still holds the balance from before the
    // first one, so the 30 points missing from that would seem to prove the second.
    server_->LoseCall(kPath);
    const auto second = Buy();
    ASSERT_TRUE(IsOver(second));
    EXPECT_FALSE(**second) << "the payment must fail, so that the reader is asked again";
    ExpectPaid(1);
}

// If the failed check cancelled the payment, the reward for a video could be lost, for example.
TEST_F(SpendTest, APaymentContinuesEvenIfTheReplyToTheBalanceCheckIsLost) {
    CommonWebRequest::RefreshUntilAnswered({});
    // The check for this payment asks API_GET_MYPAGE. Losing that reply must neither stop the
    // payment nor cause a second one.
    server_->LoseReply(CairnConfig::API_GET_MYPAGE);
    const auto payment = Buy(Always(PaymentCheck::Result::NotPaid));
    ASSERT_TRUE(IsOver(payment));
    EXPECT_TRUE(**payment);
    ExpectPaid(1);
}

// The server announces new data until the app sends back the time of that data.
TEST_F(SpendTest, IfThePopupClosedTooEarlyNewServerDataIsAnnouncedAgain) {
    Object* popup = Object::Create("Popup", Root());
    const auto spend = []() -> Task<> { co_await CommonWebRequest::Spend(kRenewing, {}); };
    popup->Add<Widget>()->Start(spend());
    popup->DestroyNow();
    Wait(0.5f);
    const auto next = Begin(CommonWebRequest::Spend(kRenewing, {}));
    EXPECT_TRUE(Sees(Message::DataUpdate));
    const auto calls = server_->Calls(kRenewing);
    ASSERT_EQ(calls.size(), 2u);
    // The first reply contained 1700000000, but its caller was gone before the reader was told.
    // The app must not send that time yet, or the server would take the new data as received.
    EXPECT_EQ(calls[1].fields.at("last_renew_data_time"), 0);
}

TEST_F(SpendTest, ALateReplyDoesNotChangeTheBalanceOfAnotherAccount) {
    server_->Delay(kPath, std::chrono::milliseconds(500));
    const auto late = Buy();
    // Changes the account while the payment is still under way.
    BecomeUser();
    Result(CommonWebRequest::RefreshUser());
    // Makes sure that the reply is really late: it must arrive after the new account's balance has
    // loaded.
    ASSERT_FALSE(late->has_value());
    ASSERT_TRUE(IsOver(late));
    EXPECT_EQ(Paid(), 1);
    // Paid() above still looks at the first account, which was charged. The new account starts
    // with the same balance, and that must be untouched.
    EXPECT_EQ(User().TotalPoint(), before_);
}

// By default, the HTTP library repeats a call by itself if a reused connection breaks.
TEST_F(SpendTest, APaymentIsNeverSentAgainIfTheConnectionBreaks) {
    const auto isBought = [](const Json::Value&) {
        return PaymentCheck::PaidIf(User().isGstoryPurchase(kStory));
    };
    const PaymentCheck proofs[] = {PaymentCheck::ByPoints(kPrice),
                                   PaymentCheck::ByBalance(),
                                   PaymentCheck::ByStory(kStory),
                                   {CairnConfig::API_GET_MYPAGE, {}, isBought}};
    for (const auto moment :
         {Sample::ConnectionBreak::Before, Sample::ConnectionBreak::Within, Sample::ConnectionBreak::After}) {
        for (const PaymentCheck& proof : proofs) {
            // Every round starts from a fresh state on the server and in the app. Without this,
            // the story from the round before would already be owned and would prove the payment
            // too early.
            server_->ChangeUser(id_, [](Sample::User& user) { user.state = {}; });
            EditUser() = {};
            Result(CommonWebRequest::RefreshUser());
            server_->LoseReply(kPath, moment);
            const std::size_t sent = Sent();
            const auto payment = Buy(proof);
            ASSERT_TRUE(IsOver(payment));
            EXPECT_TRUE(**payment);
            // Only a connection that breaks after the reply still delivers its data. In the other
            // two cases the payment is confirmed by the proof alone, so it succeeds with null
            // data.
            EXPECT_EQ((*payment)->data != nullptr, moment == Sample::ConnectionBreak::After);
            EXPECT_EQ(Sent(), sent + 1);
            EXPECT_EQ(*PopupPanel::popupCount, 0);
            ExpectPaid(1);
            EXPECT_TRUE(LastCall(CairnConfig::API_GET_COMMON_USER).contains("device_time"))
                << "the call must contain data about the device";
        }
    }
}

TEST_F(SpendTest, AnotherCallDoesNotHideTheLoadingPanelOfAPayment) {
    const auto isBusy = [] { return CommonWebRequest::GetLoadingPanel()->IsEnabledAndShown(); };
    server_->Delay(kPath, std::chrono::seconds(2));
    const auto payment = Buy();
    // This call begins and ends while the payment is still waiting, and its end must not switch
    // off the panel they share.
    Result(CommonWebRequest::Api(CairnConfig::API_SEARCH_TAGS));
    Tick();
    EXPECT_TRUE(isBusy());
    server_->SetFault(CairnConfig::API_SEARCH_TAGS, Sample::Fault::InternalError);
    Begin(CommonWebRequest::Api(CairnConfig::API_SEARCH_TAGS));
    ASSERT_TRUE(Sees("リトライ"));
    // A further call begins while the question is open, and it must not bring the panel back over
    // it.
    Begin(CommonWebRequest::Api(CairnConfig::API_GET_HOME_RECOMMEND, {{"home_recommend_type", 1}}));
    Tick();
    EXPECT_FALSE(isBusy()) << "the loading panel must not cover the question";
    CommonPopupManager::ClosePopup();
    Tick();
    // The delayed payment is still running, so the panel has to return once the question is gone.
    EXPECT_TRUE(isBusy());
    ASSERT_TRUE(IsOver(payment));
    EXPECT_FALSE(isBusy());
}

TEST_F(SpendTest, TellsTheServerHowOftenACallWasRetried) {
    server_->Refuse(kPath, 7000, "メンテナンス中です。");
    const auto payment = Buy();
    ASSERT_TRUE(Sees("メンテナンス中です。"));
    // Set while the maintenance message is open, so it hits the second attempt. The calls are
    // then: refused with retry_count 0, lost with 1, successful with 2.
    server_->LoseCall(kPath);
    TapText("OK");
    TapText("リトライ");
    ASSERT_TRUE(IsOver(payment));
    const auto calls = server_->Calls(kPath);
    ASSERT_EQ(calls.size(), 3);
    for (int count = 0; count < 3; ++count) EXPECT_EQ(calls[count].fields.at("retry_count"), count);
    EXPECT_NE(calls[1].iv, calls[2].iv);
    ExpectPaid(1);
}

TEST_F(SpendTest, ARefusedPaymentIsRecognisedEvenWithoutAnErrorCode) {
    // The reply has a message but no code. It still counts as a clear refusal, so the app shows
    // the text and doesn't offer a retry.
    server_->SetFault(kPath, 200, R"({"result":false,"error":{"error_message":"売り切れです。"}})");
    const auto payment = Buy();
    ASSERT_TRUE(Sees("売り切れです。"));
    TapText(Message::Yes);
    ASSERT_TRUE(IsOver(payment));
    EXPECT_FALSE(**payment);
    EXPECT_EQ(Sent(), 1);
}

TEST_F(SpendTest, ACallThatDidNotReachTheServerCanBeRetried) {
    server_->LoseCall(kPath);
    const auto payment = Buy();
    ASSERT_TRUE(Sees("リトライ"));
    EXPECT_EQ(Paid(), 0);
    // The tap leads to a look at the balance first. It is unchanged, so the payment can be sent
    // again without charging twice.
    TapText("リトライ");
    ASSERT_TRUE(IsOver(payment));
    EXPECT_TRUE(**payment);
    ExpectPaid(1);
}

// The reader has agreed to the old price. A sale may have ended during a maintenance.
TEST_F(SpendTest, APaymentIsNotRetriedIfThePriceHasChanged) {
    const auto expectNothing = [this](const char* button) {
        const std::size_t sent = Sent();
        const auto payment = Buy(Always(PaymentCheck::Result::OtherPrice));
        TapText(button);
        ASSERT_TRUE(IsOver(payment));
        EXPECT_FALSE(**payment);
        // Only the first attempt was sent: after the tap, the check finds another price and the
        // payment ends as failed.
        EXPECT_EQ(Sent(), sent + 1);
    };
    server_->Refuse(kPath, 7000, "メンテナンス中です。");
    expectNothing("OK");
    server_->LoseCall(kPath);
    expectNothing("リトライ");
}

TEST_F(SpendTest, ShowsTheMaintenanceMessageUntilTheMaintenanceEnds) {
    // Both paths need the fault, because the retry loads the balance before it pays. The
    // maintenance message has to come back for that call too, not the general one with the retry
    // button.
    for (const char* path : {kPath, CairnConfig::API_GET_COMMON_USER})
        server_->SetFault(path, Sample::Fault::Maintenance);
    const auto payment = Buy();
    TapText("OK");
    Wait(1);
    EXPECT_FALSE(Sees("リトライ", 0));
    for (const char* path : {kPath, CairnConfig::API_GET_COMMON_USER}) server_->ClearFault(path);
    TapText("OK");
    ASSERT_TRUE(IsOver(payment));
    EXPECT_TRUE(**payment);
    ExpectPaid(1);
}

// Prices may have changed during the maintenance.
TEST_F(SpendTest, IfTheServerHasNewDataThePaymentIsNotRetried) {
    server_->LoseCall(kPath);
    Buy();
    ASSERT_TRUE(Sees("リトライ"));
    // The retry begins by loading the balance, and that reply announces new data. The app must
    // stop there, so only the first, lost call was ever sent.
    server_->SetFault(CairnConfig::API_GET_COMMON_USER, 200,
                      Sample::Wire::Success({{"renew_data_flag", true}}));
    TapText("リトライ");
    EXPECT_TRUE(Sees(Message::DataUpdate));
    EXPECT_EQ(Sent(), 1);
}

// The parameter says whether the payment reaches the server: true loses only the reply, false the
// whole call.
class ExpiredPointsTest : public SpendTest, public testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(CallCounts, ExpiredPointsTest, testing::Bool());

// If points have expired, the balance doesn't prove a payment, so the title screen reloads everything.
TEST_P(ExpiredPointsTest, ALowerBalanceIsNotMistakenForAPayment) {
    const bool counts = GetParam();
    // The server takes away 10 points that the app still believes in. A price of 30 should leave
    // before_ - 30, but the app finds before_ - 40 if the payment counted and before_ - 10 if not.
    // Neither fits, so it can't tell the cases apart and must not pay again.
    server_->ChangeUser(
        id_, [this](Sample::User& user) { SetBalance(user, Currency::Point, {.free = before_ - 10}); });
    counts ? server_->LoseReply(kPath) : server_->LoseCall(kPath);
    const auto payment = Buy();
    TapText("リトライ");
    TapText("諦める");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_FALSE(payment->has_value());
    EXPECT_EQ(Sent(), 1);
    EXPECT_EQ(Paid(), counts ? 1 : 0);
}

TEST_F(SpendTest, AfterATimeoutACompletedPaymentIsNotSentAgain) {
    Tacet::TcAppConfig::API_TIMEOUT = 300;
    // 900 is well beyond the timeout of 300, so the app gives up while the server is still at
    // work.
    server_->Delay(kPath, std::chrono::milliseconds(900));
    const auto payment = Buy();
    ASSERT_TRUE(Sees("リトライ"));
    Tacet::TcAppConfig::API_TIMEOUT = usualTimeout_;
    // The tap has to wait for the charge. If the balance were checked earlier, it would look
    // unpaid and the payment would be sent a second time.
    ASSERT_TRUE(WaitUntil([&] { return Paid() == 1; }));
    TapText("リトライ");
    ASSERT_TRUE(IsOver(payment));
    EXPECT_TRUE(**payment);
    EXPECT_EQ(Sent(), 1);
    ExpectPaid(1);
}

TEST_F(SpendTest, ARefusedCallIsNotRetried) {
    // One point short of the price, so the server refuses and takes nothing.
    server_->ChangeUser(id_, [](Sample::User& user) { SetBalance(user, Currency::Point, {kPrice - 1, 0}); });
    const auto payment = Buy();
    ASSERT_TRUE(Sees("足りません。"));
    EXPECT_FALSE(Sees("リトライ", 0));
    TapText(Message::Yes);
    ASSERT_TRUE(IsOver(payment));
    EXPECT_FALSE(**payment);
    EXPECT_EQ(Sent(), 1);
    EXPECT_EQ(Paid(), 0);
}

TEST_F(SpendTest, APaymentCompletesWhenTheNewBalanceHasLoaded) {
    server_->LoseReply(kPath);
    // The balance is lost after the payment's reply, too. The tap on retry repeats only the
    // loading of the balance, so the payment itself stays at one call.
    server_->LoseReply(CairnConfig::API_GET_COMMON_USER);
    const auto payment = Buy(Always(PaymentCheck::Result::Paid));
    TapText("リトライ");
    ASSERT_TRUE(IsOver(payment));
    EXPECT_TRUE(**payment);
    EXPECT_EQ(Sent(), 1);
    ExpectPaid(1);
}

// It is unknown whether the payment went through, so the title screen reloads everything.
TEST_F(SpendTest, GivingUpOnAnUnconfirmedPaymentLeadsToTheTitleScreen) {
    server_->LoseReply(kPath);
    server_->SetFault(CairnConfig::API_GET_COMMON_USER, Sample::Fault::InternalError);
    const auto payment = Buy();
    // The retry can't confirm anything while the balance fails to load, so it asks again instead
    // of paying again.
    TapText("リトライ");
    ASSERT_TRUE(Sees("諦める"));
    EXPECT_EQ(Sent(), 1);
    TapText("諦める");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    // The payment stays open rather than ending as failed, since the points were in fact taken.
    EXPECT_FALSE(payment->has_value());
    EXPECT_EQ(Paid(), 1);
}

}  // namespace
