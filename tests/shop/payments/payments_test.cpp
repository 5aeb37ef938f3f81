// Calls that take something from the reader, or give it, take effect only once, whenever the connection
// breaks. Afterwards, the app and the server agree about the reader's balance.

#include <regex>

#include "platform/files/files.h"
#include "tests/shop/payments/payment_acts.h"

namespace {

using Sample::ConnectionBreak;
using Sample::Currency;

// Drives the purchase acts inherited from PaymentActs through three kinds of trouble: a reply lost
// at one of three moments, a request lost and retried, and hasty taps on a question. The tables
// below pair an act with the path it calls. A test stores what should go wrong in lose_, hurry_ or
// answered_, then runs the act, which may reach those hooks by way of Break() and Answer(), so
// they have to be set first. Afterwards the balances of app and server are compared. The last test
// searches the app's sources for spending calls that have no entry here.
struct Call {
    const char* name;  // name of the test case
    const char* path;
    // Runs on the test fixture itself, which derives from PaymentActs, so the act sees the hooks
    // that the test has set.
    void (PaymentActs::*act)();
    // The app repeats the call after a lost reply, because nothing else shows if it went through.
    bool comesAgain = false;
    bool isAskedOnce = false;  // the question closes after a yes, even if the server refuses
};

// Fills the first two fields: CALL(API_GACHA_PLAY) becomes "API_GACHA_PLAY",
// CairnConfig::API_GACHA_PLAY. The name has to be spelled like the constant, because the last test
// compares it with names found in the sources.
#define CALL(name) #name, CairnConfig::name

// Three entries share the path API_POST_EXCHANGE_ITEM, so two of them carry names of their own:
// GoogleTest refuses two cases of a suite with the same name. The trailing "false, true" sets
// comesAgain and isAskedOnce, in that order.
const std::vector<Call> kAsked{
    // calls that the reader has to confirm
    {CALL(API_POST_EXCHANGE_ITEM), &PaymentActs::BuyStory},
    {"FREE_HOUR", CairnConfig::API_POST_EXCHANGE_ITEM, &PaymentActs::UseHour, false, true},
    {"FREE_HOUR_TO_READ_ON", CairnConfig::API_POST_EXCHANGE_ITEM, &PaymentActs::UseHourToReadOn},
    {CALL(API_POST_TICKET_USE), &PaymentActs::TakeStoryWithPlan},
    {CALL(API_TIME_RELASE_REQUEST), &PaymentActs::OpenChapterEarly},
    {CALL(API_STORY_PAIDSELECT_SELECTED), &PaymentActs::Choose},
    {CALL(API_POST_EXCHANGE_ALL_CHOICE), &PaymentActs::BuyAllChoices},
    {CALL(API_GACHA_PLAY), &PaymentActs::PlayEvent, false, true},
    {CALL(API_GACHA_BACK_NUMBER), &PaymentActs::ReopenEvent, false, true},
    {CALL(API_DAILY_FREE_USE_EXCHANGE), &PaymentActs::MeetNext},
    {CALL(API_POST_GIFT), &PaymentActs::GiveStory},
    {CALL(API_USE_VOTE_TICKET_EXCHANGE), &PaymentActs::BuyVoteTickets, false, true},
    {CALL(API_POST_VOTE_TICKET), &PaymentActs::Vote},
    {CALL(API_MYROOM_COOFEE_USE), &PaymentActs::GiveCandy},
    {CALL(API_MYROOM_CHARA_RELEASE), &PaymentActs::UseKey},
};
// These take part in the test of lost replies, but not in the tests for retries and questions,
// which run over kAsked.
const std::vector<Call> kOthers{
    {CALL(API_GIFT_BOX_STOCK_RECEIVE), &PaymentActs::EmptyGiftBox},
    {CALL(API_STORY_END), &PaymentActs::EndChapter, true},
    {CALL(API_GET_ROULETTE_RESULT), &PaymentActs::TurnWheel},
    {CALL(API_CAMPAIGN_URL_REWARD), &PaymentActs::FollowRewardLink, true},
    {CALL(API_CHECK_CHALLENGE), &PaymentActs::AnswerChallenge, true},
    {CALL(API_REWARD_PLAY_HISOTRY), &PaymentActs::WatchVideo, true},
    {CALL(API_POST_SUBSCRIPTION_SELECT), &PaymentActs::ChooseBonus, true},
    {CALL(API_STORY_RATING_REGIST), &PaymentActs::GiveStars, true},
    {CALL(API_STORY_FAVORITE), &PaymentActs::MarkStory, true},
    {CALL(API_REVIEW_LIKE), &PaymentActs::LikeComment, true},
    {CALL(API_REVIEW_REGIST), &PaymentActs::WriteComment, true},
    {CALL(API_ADDRESS_INPUT), &PaymentActs::SendParcel, true},
};

// Copies both tables during static initialization. Within one file that goes in order of
// definition, so this has to stay below them.
const std::vector<Call> kCalls = [] {
    std::vector<Call> all = kAsked;
    all.insert(all.end(), kOthers.begin(), kOthers.end());
    return all;
}();

class EachPaymentTest : public PaymentActs,
                        public testing::WithParamInterface<std::tuple<Call, ConnectionBreak>> {
protected:
    // Stores the break in lose_ without starting it. The lambda keeps its own copies of call and
    // moment, as the act may run it much later through Break().
    void Try(const Call& call, ConnectionBreak moment) {
        lose_ = [=, this] {
            // Remembers how many calls to this path came before the break. If a gift box test has
            // asked for its list once, before_ is 1 and Sent() starts with the call after it.
            before_ = std::ssize(server_->Calls(call.path));
            server_->LoseReply(call.path, moment);
        };
        // These two steps make another call to the same path first, so they call Break() themselves.
        const bool isSecond = call.act == &PaymentActs::EmptyGiftBox || call.act == &PaymentActs::WatchVideo;
        if (!isSecond) Break();
        (this->*call.act)();
    }
    // Counts from the break onwards, over a single copy of the log, so that both iterators belong
    // to the same container. Calls without a u_stock_id field count as well.
    std::ptrdiff_t Sent(const Call& call) const {
        const auto calls = server_->Calls(call.path);
        return std::count_if(calls.begin() + before_, calls.end(), [](const Sample::ReceivedCall& each) {
            const Json::Value* presents = each.fields.if_contains("u_stock_id");
            return !presents || *presents != "";  // without presents, the call only asks for the list
        });
    }

private:
    std::ptrdiff_t before_ = 0;
};

TEST_P(EachPaymentTest, IsChargedOnceNoMatterWhenTheConnectionBreaks) {
    const auto& [call, moment] = GetParam();
    Try(call, moment);
    EXPECT_FALSE(Sees("通信に失敗しました", 0));
    // API_STORY_END is expected twice when the reply is lost before or within, and once after;
    // API_GACHA_PLAY is expected once at all three moments. Where a call is sent twice, the
    // balances below have to show that it counted once.
    EXPECT_EQ(Sent(call), call.comesAgain && moment != ConnectionBreak::After ? 2 : 1);
    // Comparing the two sides, not fixed sums, lets one check serve acts with different prices.
    EXPECT_EQ(User().TotalPoint(), BalanceOf(StoredUser(), Currency::Point).Total());
    EXPECT_EQ(User().Heart(), BalanceOf(StoredUser(), Currency::Heart).Total());
}

// Builds names such as FREE_HOUR_within. The enum's value is the index into kMoments, so the words
// must keep the order of ConnectionBreak, and a new moment needs a word here.
std::string NameOf(const testing::TestParamInfo<std::tuple<Call, ConnectionBreak>>& info) {
    constexpr const char* kMoments[] = {"before", "within", "after"};
    const auto& [call, moment] = info.param;
    return fmt::format("{}_{}", call.name, kMoments[static_cast<int>(moment)]);
}

INSTANTIATE_TEST_SUITE_P(Calls, EachPaymentTest,
                         testing::Combine(testing::ValuesIn(kCalls),
                                          testing::Values(ConnectionBreak::Before, ConnectionBreak::Within,
                                                          ConnectionBreak::After)),
                         NameOf);

class EachLostPaymentRequestTest : public PaymentActs, public testing::WithParamInterface<Call> {};

TEST_P(EachLostPaymentRequestTest, IsChargedOnceWhenRetried) {
    // Here LoseCall() takes the place of LoseReply(), and the act goes on after a tap on リトライ
    // (retry).
    lose_ = [this] { server_->LoseCall(GetParam().path); };
    answered_ = [] { TapText("リトライ"); };
    // lose_ must be set by now: calling an empty std::function throws.
    Break();
    (this->*GetParam().act)();
    EXPECT_EQ(User().TotalPoint(), BalanceOf(StoredUser(), Currency::Point).Total());
    EXPECT_EQ(User().Heart(), BalanceOf(StoredUser(), Currency::Heart).Total());
}

INSTANTIATE_TEST_SUITE_P(Calls, EachLostPaymentRequestTest, testing::ValuesIn(kAsked),
                         [](const auto& info) { return std::string(info.param.name); });

// Before calls that cost something, the app asks the reader. Quick taps must not answer the question.
class EachQuestionTest : public PaymentActs, public testing::WithParamInterface<Call> {};

// Answer() runs hurry_ before its own tap, so the lambda meets a question that has just opened.
// Once it returns, Answer() goes on to give the real yes and the act can finish.
TEST_P(EachQuestionTest, IgnoresTapsBeforeItCanBeRead) {
    const Call& call = GetParam();
    bool isAsked = false;
    // Does nothing, but lets an act that calls Break() go on.
    lose_ = [] {};
    hurry_ = [&](const Finder& button) {
        isAsked = WaitUntil([&] { return button() && button()->IsActive(); });
        if (!isAsked) return;
        const auto before = CountCalls(call.path);
        // Keeps the spot, not the button, so the taps go on landing there whatever the popup does
        // meanwhile.
        const Vec2 place = PlaceOf(*button());
        // Taps come at about 0, 0.9, 1.8 and 2.7. A question that merely slept for 1 after opening
        // would take the third for a yes and fail the check below.
        for (int i = 0; i < 4; ++i) {
            Tap(place);
            Wait(0.9f);
        }
        // In a lambda, ASSERT leaves just the lambda; the act still goes on.
        ASSERT_EQ(CountCalls(call.path), before);
        // Such a question is gone after one yes, so it can't be refused first and answered again
        // afterwards.
        if (call.isAskedOnce) return;
        // The server turns down the first real yes. After its message is closed with はい, the
        // question must still be there for Answer() to tap.
        server_->Refuse(call.path, 404, "しばらくお待ちください。");
        Tap(*button());
        ASSERT_TRUE(Sees("しばらくお待ちください。"));
        TapText("はい");
        Wait(3);  // if the purchase of a story is refused, the app asks again
    };
    (this->*call.act)();
    // Stays false if the act never came to a question or its button didn't turn active, so an
    // entry in kAsked that asks nothing fails.
    EXPECT_TRUE(isAsked);
}

INSTANTIATE_TEST_SUITE_P(Calls, EachQuestionTest, testing::ValuesIn(kAsked),
                         [](const auto& info) { return std::string(info.param.name); });

TEST(PaymentTests, IncludeEveryCallThatSpendsPointsOrHearts) {
    // Captures the constant's name: Spend(CairnConfig::API_GACHA_PLAY yields API_GACHA_PLAY. The
    // \s* also finds calls that are wrapped after the parenthesis.
    const std::regex spend(R"(Spend\(\s*CairnConfig::(\w+))");
    for (const auto& file : std::filesystem::recursive_directory_iterator(SourceFolder() / "src")) {
        if (!file.is_regular_file()) continue;
        const std::string source = Files::Read(file.path()).value_or("");
        for (std::sregex_iterator found(source.begin(), source.end(), spend), end; found != end; ++found) {
            const std::string name = (*found)[1];
            EXPECT_TRUE(std::ranges::any_of(kCalls, [&](const auto& call) { return call.name == name; }))
                << name;
        }
    }
}

}  // namespace
