// All calls that take something from the reader: whenever the connection breaks, it is taken once, and the
// app agrees with the server's books.

#include <gmock/gmock.h>

#include <regex>

#include "bonuses/gifts.h"
#include "bonuses/gifts/box/gift_dao.h"
#include "dailyfree/dailyfree.h"
#include "gacha/gacha_play_dao.h"
#include "gacha/release/gacha_event_release_popup.h"
#include "myroom/myroom.h"
#include "platform/files/files.h"
#include "platform/ui/controls/input_field.h"
#include "sample/server/gift_box.h"
#include "sample/server/moment.h"
#include "shared/home/home_dao.h"
#include "shell/calls/fetch_reader.h"
#include "shell/popups/common_popup_manager.h"
#include "storydetail/storydetail.h"
#include "tests/support/story_reader.h"
#include "vote/exchange/vote_ticket_popup.h"

namespace {

using Sample::Currency;
using Sample::Moment;

// Makes each purchase in the table below three times, losing the reply at a different moment, and
// checks that the server received one such call and that both sides hold the same balance. Try()
// sets the moment on the server, stores the break in lose_, starts it and runs the act; the act
// then taps its way through the popups or sends the request itself. Change() and LoadVote()
// prepare what an act needs before its screen opens. A last test looks through the app's sources
// for spending calls that the table lacks.
constexpr int kSoldWhole = 201, kOverTime = 301, kRen = 11;

// Holds the acts and their helpers. The acts and Call are public because the table outside the
// class names them, while the helpers stay hidden. ASSERT leaves just the act it stands in, so
// after a failed step the test still goes on to its own checks.
class PaymentsTest : public StoryReader {
public:
    struct Call {
        const char* name;  // in the app's list of calls
        const char* path;
        // Points to a member of PaymentsTest and is called on the derived fixture, so the act
        // shares server_ and lose_ with the test.
        void (PaymentsTest::*pay)();
    };

    void BuyStory() {
        StoryDetail::ShowStoryExchange(kSoldWhole);
        ASSERT_TRUE(Sees("を交換しますか？"));
        // A question that has just opened may not take a tap yet, so the acts pause between seeing
        // it and answering it.
        Wait(1);
        TapText("はい");
        EXPECT_TRUE(Sees("交換が完了しました"));
    }
    void TakeStoryWithPlan() {
        // The plan is given as an order in the server's account, dated now so that it is current.
        // Change() then reloads the reader, and the popup can offer a ticket in place of the
        // price.
        Change([](Sample::User& user) {
            const std::int64_t now = Dates::Now().time_since_epoch().count();
            Sample::Part(user, "orders")["1"] = {
                {"product", "pirou.plan.normal"}, {"price", 1100}, {"time", now}};
        });
        StoryDetail::ShowStoryExchange(kSoldWhole);
        ASSERT_TRUE(Sees("ストーリーを入手しますか？"));
        Wait(1);
        Tap("TicketButton");
        ASSERT_TRUE(Sees("残り:2ストーリー"));
        Wait(1);
        TapText("入手する");
        // One less than the 2 shown before the tap: a single story has been taken from the plan.
        EXPECT_TRUE(Sees("残り:1ストーリー"));
    }
    void OpenChapterEarly() {
        // Ends the chapter with a bare request, which spares the test from reading it. This has to
        // happen before the early release of the next one is opened.
        Result(CommonWebRequest::Api(CairnConfig::API_STORY_END, {{"scenario_id", 203011}}));
        StoryDetail::ShowEarlyRelease(kOverTime, 3012);
        ASSERT_TRUE(Sees("20ポイント"));
        Wait(1);
        TapText("はい");
        // 1250 points less the 20 that the question names. The wait is for the app's copy, which
        // follows the server's reply.
        EXPECT_TRUE(WaitUntil([] { return User().TotalPoint() == 1230; }));
    }
    void Choose() {
        ReadToQuestion();
        Tap(*ScriptEngine::NSelectorDialog::Singleton()->GetChoice(2));
        // Hearts go from 38 to 35, so this choice costs 3.
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 35; }));
    }
    void BuyAllChoices() {
        // The offer is switched on for this story on the server, and the reader fetched again,
        // before the chapter opens.
        server_->Set("all_choices", kStory);
        Result(CommonWebRequest::FetchReader());
        Open(kSecondChapter);
        ASSERT_TRUE(Sees("♡選択肢を全て交換"));
        Wait(1);
        TapText("♡選択肢を全て交換");
        ASSERT_TRUE(Sees("「9ハート」"));
        Wait(1);
        TapText("はい");
        // 38 hearts less the 9 named in the question.
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 29; }));
    }
    void PlayEvent() {
        // Sends the request without a popup. The draw may bring anything, as long as it doesn't
        // fail.
        EXPECT_NE(Result(GachaPlayDao::Using({.seriesId = 1, .hearts = 5})), GachaPlayDao::Outcome::Failed);
    }
    void ReopenEvent() {
        GachaReleaseExchangePopup::Open({.seriesId = 2, .points = 300, .title = "港の朝"});
        Wait(1);
        Tap("ExchangeButton");
        EXPECT_TRUE(Sees("を解放しました"));
    }
    void MeetNext() { EXPECT_EQ(Result(DailyFree::BringNext(1)), true); }
    void GiveStory() {
        Gifts::Give({1'000'201, "冬の伯爵と薔薇の契約", "第一幕 雪の契約"});
        Wait(1);
        // Enters the id of an account made just now, so that the server knows the receiver.
        Object::Find("GiftPopup(Clone)")->First<InputField>()->SetText(server_->AddUser().id);
        TapText("ご確認");
        ASSERT_TRUE(Sees("ギフトの確認"));
        Wait(1);
        Tap(*Object::Find("GiftPopup(Clone)")->Child("Confirm/SendButton"));
        EXPECT_TRUE(Sees("ギフトを贈りました"));
    }
    void EmptyGiftBox() {
        Change([](Sample::User& user) { PutIntoGiftBox(user, Dates::Now(), {.hearts = 4}); });
        const auto box = Result(GiftDao::Using());
        // The list has been fetched by now, so the break meets the next call, the one that takes
        // the present.
        Break();
        ASSERT_THAT(box->giftBoxPopupList, testing::SizeIs(1));
        // Passing the present's id is what turns the request for the list into one that receives.
        const auto received = Result(GiftDao::Using({box->giftBoxPopupList.front().uStockId}));
        EXPECT_EQ(received->acquiredHeartsCount, 4);
    }
    void BuyVoteTickets() {
        // Has to come first: the popup is opened directly, without the home screen that would have
        // loaded this data.
        LoadVote();
        VoteTicketPopup::Open(1, {}, {});
        ASSERT_TRUE(Sees("交換するハートの個数"));
        Wait(1);
        TapText("交換する");
        ASSERT_TRUE(Sees("本当によろしいですか"));
        Wait(1);
        TapText("はい");
        EXPECT_TRUE(Sees("に交換しました"));
    }
    void Vote() {
        LoadVote();
        Go(SceneName::VoteOfficeScene);
        ASSERT_TRUE(Sees("伯爵"));
        TapText("伯爵");
        ASSERT_TRUE(Sees("総合ランキング"));
        Wait(1);
        // The confirmation has a button of the same name, so the search starts from the popup that
        // is meant.
        Tap(*Object::Find("VotePopup(Clone)")->Child("SendButton"));
        ASSERT_TRUE(Sees("必要な投票チケット"));
        Wait(1);
        Tap(*Object::Find("VoteConfirmPopup(Clone)")->Child("SendButton"));
        EXPECT_TRUE(Sees("ありがとう"));
    }
    void GiveCandy() {
        Change([](Sample::User& user) {
            // Sets a break that still has 30 minutes to go, stored under the character's number,
            // "11".
            const auto end = (Dates::Now() + std::chrono::minutes(30)).time_since_epoch().count();
            Sample::Part(user, "room_bonds")[std::to_string(kRen)] = {{"break_end", end}};
        });
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COFFEE);
        ASSERT_TRUE(Sees("キャンディー"));
        Wait(1);
        TapText("使う");
        // Without an answer the room opens anew, with the shorter break.
        EXPECT_TRUE(
            WaitUntil([] { return Scenes::Active() == "MyRoomScene" || Sees("休憩時間を短縮しました", 0); }));
    }
    void UseKey() {
        // Without a key in the account there would be nothing to pay with.
        Change([](Sample::User& user) { Sample::Part(user, "room")["keys"] = 2; });
        Room::ShowCharaList();
        ASSERT_TRUE(Sees("カレに会いに行く"));
        Wait(1);
        TapText("澪");
        ASSERT_TRUE(Sees("鍵を使う"));
        Wait(1);
        TapText("鍵を使う");
        EXPECT_TRUE(Sees("会いにいけるように"));
    }

protected:
    // Used both for the offer of all choices and for the single question, as this chapter contains
    // them.
    static constexpr int kSecondChapter = 201012;

    // The moment is a setting of the server, so lose_ only has to name the path. It copies the
    // call, since EmptyGiftBox runs it later, from within the act.
    void Try(const Call& call, Moment moment) {
        server_->Set(Sample::kBreaks, static_cast<int>(moment));
        lose_ = [=, this] { server_->LoseReply(call.path); };
        if (call.pay != &PaymentsTest::EmptyGiftBox) Break();  // its list is the same call
        (this->*call.pay)();
    }
    // The next call of the kind that is tried.
    void Break() { lose_(); }

    // Finds the account by the id that the app has stored and returns it by value. Call it again
    // after a purchase: an earlier result doesn't change.
    Sample::User Books() const {
        return server_->GetUser(Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID));
    }

private:
    // The order matters: the account is changed on the server first, then fetched, so the app
    // starts from the new state and not from its old copy.
    void Change(const std::function<void(Sample::User&)>& change) {
        server_->Change(Books().id, change);
        Result(CommonWebRequest::FetchReader());
    }
    void ReadToQuestion() {
        const auto isAsked = [] {
            // The dialog may not exist before the first question, hence the check for null.
            const auto* choices = ScriptEngine::NSelectorDialog::Singleton();
            return choices && choices->IsShown();
        };
        Open(kSecondChapter);
        Read(0, isAsked);
        // Being shown isn't enough: a tap before the dialog takes answers would be lost.
        ASSERT_TRUE(WaitUntil([] { return ScriptEngine::NSelectorDialog::Singleton()->TakesAnswers(); }));
    }
    // Fetches the home data and stores it as the app would, then picks vote 1, so the vote's
    // popups and scene can be opened directly.
    static void LoadVote() {
        const Json::Tree home = Result(CommonWebRequest::Api(CairnConfig::API_GET_HOME));
        EditHomeData().homeDataDao(home->at("home"));
        SessionData::Set(SessionDataKey::VOTE_ID, 1);
    }

    // Empty until Try() fills it. Calling Break() before that would throw.
    std::function<void()> lose_;
};

// Writes the constant's name and its value from one word, so the two can't drift apart.
// AreAllTried relies on the name.
#define CALL(name) #name, CairnConfig::name

// A new spending call needs an act above and a line here. With 14 entries and three moments, 42
// tests run.
const PaymentsTest::Call kCalls[] = {
    {CALL(API_POST_EXCHANGE_ITEM), &PaymentsTest::BuyStory},
    {CALL(API_POST_TICKET_USE), &PaymentsTest::TakeStoryWithPlan},
    {CALL(API_TIME_RELASE_REQUEST), &PaymentsTest::OpenChapterEarly},
    {CALL(API_STORY_PAIDSELECT_SELECTED), &PaymentsTest::Choose},
    {CALL(API_POST_EXCHANGE_ALL_CHOICE), &PaymentsTest::BuyAllChoices},
    {CALL(API_GACHA_PLAY), &PaymentsTest::PlayEvent},
    {CALL(API_GACHA_BACK_NUMBER), &PaymentsTest::ReopenEvent},
    {CALL(API_DAILY_FREE_USE_EXCHANGE), &PaymentsTest::MeetNext},
    {CALL(API_POST_GIFT), &PaymentsTest::GiveStory},
    {CALL(API_GIFT_BOX_STOCK_RECEIVE), &PaymentsTest::EmptyGiftBox},
    {CALL(API_USE_VOTE_TICKET_EXCHANGE), &PaymentsTest::BuyVoteTickets},
    {CALL(API_POST_VOTE_TICKET), &PaymentsTest::Vote},
    {CALL(API_MYROOM_COOFEE_USE), &PaymentsTest::GiveCandy},
    {CALL(API_MYROOM_CHARA_RELEASE), &PaymentsTest::UseKey},
};

class EachPaymentTest : public PaymentsTest,
                        public testing::WithParamInterface<std::tuple<PaymentsTest::Call, Moment>> {};

TEST_P(EachPaymentTest, IsTakenOnceWheneverTheConnectionBreaks) {
    const auto& [call, moment] = GetParam();
    Try(call, moment);
    Look(fmt::format("{}_{}", call.name, static_cast<int>(moment)));
    EXPECT_FALSE(Sees("通信に失敗しました", 0));
    std::vector<Json::Object> sent;
    // Goes through the whole log of the path. Requests with an empty u_stock_id just ask for the
    // gift box's list and are left out; calls without that field count.
    for (const Sample::Received& each : server_->Calls(call.path))
        if (each.fields.contains("u_stock_id") ? each.fields.at("u_stock_id") != "" : true)
            sent.push_back(each.fields);
    // One call is expected at all three moments, so a silent repeat fails even if the server
    // charged once. Keeping the fields lets a failure print what was sent.
    EXPECT_THAT(sent, testing::SizeIs(1));
    // The first side is the app's balance, the second the server's. If the app missed the result
    // of a lost reply, they differ by the price.
    EXPECT_EQ(User().TotalPoint(), BalanceOf(Books(), Currency::Point).Total());
    EXPECT_EQ(User().Heart(), BalanceOf(Books(), Currency::Heart).Total());
}

// Gives names such as API_GACHA_PLAY_within. The words are indexed by the enum's value and must
// keep its order.
std::string NameOf(const testing::TestParamInfo<std::tuple<PaymentsTest::Call, Moment>>& info) {
    constexpr const char* kMoments[] = {"before", "within", "after"};
    const auto& [call, moment] = info.param;
    return fmt::format("{}_{}", call.name, kMoments[static_cast<int>(moment)]);
}

INSTANTIATE_TEST_SUITE_P(Calls, EachPaymentTest,
                         testing::Combine(testing::ValuesIn(kCalls),
                                          testing::Values(Moment::Before, Moment::Within, Moment::After)),
                         NameOf);

// Takes the constant after Spend( from each source file and looks for it among the names in
// kCalls. The two have to match to the letter, so odd spellings such as API_TIME_RELASE_REQUEST
// must stay as they are in the app.
TEST(Payments, AreAllTried) {
    const std::regex spend(R"(Spend\(\s*CairnConfig::(\w+))");
    for (const auto& file : std::filesystem::recursive_directory_iterator(SourceFolder() / "src")) {
        if (file.path().extension() != ".cpp") continue;
        const std::string source = Files::Read(file.path()).value_or("");
        // A default-made iterator marks the end, so a file without matches skips the loop.
        for (std::sregex_iterator found(source.begin(), source.end(), spend), end; found != end; ++found) {
            const std::string name = (*found)[1];
            EXPECT_TRUE(std::ranges::any_of(kCalls, [&](const auto& call) { return call.name == name; }))
                << name;
        }
    }
}

}  // namespace
