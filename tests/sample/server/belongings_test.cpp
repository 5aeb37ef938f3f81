/*
 * Checks that changes to a reader's belongings are saved by the server and reach the app. Small
 * handlers registered for test paths spend or grant hearts; Ask calls them and passes a successful
 * reply to ReadReply, after which ::User() shows the app's side and server_->GetUser the server's.
 * The tests set the server's clock themselves, because gifts of hearts expire by date.
 */
#include "sample/server/readers/belongings.h"

#include <gmock/gmock.h>

#include "platform/files/files.h"
#include "state/replies.h"
#include "state/user/user_dao.h"
#include "tests/sample/server/server_calls.h"

namespace {

using namespace Sample;

constexpr char kPath[] = "/api/test_belongings_api.php";

// A failed payment returns before the title and the push setting change. With 0 hearts the call
// changes no balance by itself, so tests use it to fetch the current one.
const CallHandler spend(kPath, [](Request& request) -> Json::Object {
    if (!Pay(request, Currency::Heart, request.Number("hearts"), "test")) return request.Fail(9, "too few");
    SetOwned(request.user, Goods::Title, 7);
    SetPushIgnored(request.user, 3, 7, true);
    return {{"common_user_data", {{"nickname", "澪"}}}};
});
constexpr char kGiftPath[] = "/api/test_gift_api.php";
const CallHandler gift(kGiftPath, [](Request& request) -> Json::Object {
    Grant(request, Currency::Heart, request.Number("hearts"), "test");
    return {};
});
// Both additions use the same key, and their arrays are joined. Globals in one file are
// constructed from top to bottom, which puts 1 and 2 before 3.
const ReplyAddition more(kPath, [](Request&) -> Json::Object { return {{"more", {1, 2}}}; });
const ReplyAddition evenMore(kPath, [](Request&) -> Json::Object { return {{"more", {3}}}; });

class BelongingsTest : public ServerCalls {
protected:
    static Tacet::ApiResponseInfo Ask(const char* path, Json::Object fields) {
        // The data is read only after a success, so a refused call leaves ::User() as it was.
        const Tacet::ApiResponseInfo answer = ServerCalls::Ask(path, std::move(fields));
        if (answer.result) ReadReply({.path = path, .data = *answer.data});
        return answer;
    }
};

TEST_F(BelongingsTest, AChangeToTheReadersDataIsSavedAndSentToTheApp) {
    const std::string id = BecomeUser().id;
    server_->SetNow(*Dates::Parse("2026-04-01 09:00:00"));
    server_->ChangeUser(id, [](Sample::User& user) { SetBalance(user, Currency::Heart, {10, 20}); });
    const auto reply = Ask(kPath, {{"hearts", 12}});
    ASSERT_TRUE(reply.result);
    EXPECT_EQ(boost::json::serialize(reply.data->at("more")), "[1,2,3]");
    // Free hearts are spent before bought ones: 12 takes all 10 free hearts and 2 of the 20
    // bought.
    EXPECT_EQ(::User().freeHeart, 0);
    EXPECT_EQ(::User().chargeHeart, 18);
    EXPECT_TRUE(::User().isTitlePurchase(7));
    EXPECT_EQ(::User().GetDtoTitleNotification(7)->ignorePushFlag, 1);
    EXPECT_EQ(::User().nickName, "澪");
    EXPECT_FALSE(reply.data->at("common_user_data").as_object().contains("free_point"))
        << "unchanged data isn't sent";

    EXPECT_EQ(Ask(kPath, {{"hearts", 19}}).errorInfo.message, "too few");
    StartServerAgain();
    const Sample::User kept = server_->GetUser(id);
    EXPECT_EQ(BalanceOf(kept, Currency::Heart).Total(), 18);
    // Only the payment is in the ledger, as one entry for both kinds of hearts. Setting the
    // balance and the refused call left none.
    ASSERT_EQ(Ledger(kept).size(), 1);
    EXPECT_EQ(Ledger(kept)[0].count, -12);
    EXPECT_EQ(Ledger(kept)[0].callPath, kPath);
    EXPECT_EQ(Dates::Text(Ledger(kept)[0].time), "2026-04-01 09:00:00");
}

TEST_F(BelongingsTest, FreeHeartsExpireAfter90DaysUnlessSpent) {
    const std::string id = BecomeUser().id;
    server_->ChangeUser(id, [](Sample::User& user) { SetBalance(user, Currency::Heart, {10, 20}); });
    server_->SetNow(*Dates::Parse("2026-04-01 09:00:00"));
    Ask(kGiftPath, {{"hearts", 5}});
    server_->SetNow(*Dates::Parse("2026-04-03 09:00:00"));
    Ask(kGiftPath, {{"hearts", 7}});
    Ask(kPath, {{"hearts", 2}});
    // The gift of April 1 ends 90 days later, on June 30. Spending takes the hearts that expire
    // first, so 2 of its 5 are gone and 3 are left to expire.
    EXPECT_EQ(::User().freeHeartInvalidDate, "2026-06-30");
    EXPECT_EQ(::User().freeHeartInvalidCount, 3);
    EXPECT_EQ(::User().freePointInvalidDate, "");

    server_->SetNow(*Dates::Parse("2026-06-30 02:59:00"));
    Ask(kPath, {{"hearts", 0}});
    EXPECT_EQ(::User().freeHeart, 20);
    // Hearts expire at 03:00, not at midnight. The 3 left of the first gift go, 20 - 3 = 17, and
    // the second gift, from April 3, is next on July 2.
    server_->SetNow(*Dates::Parse("2026-06-30 03:00:00"));
    Ask(kPath, {{"hearts", 0}});
    EXPECT_EQ(::User().freeHeart, 17);
    EXPECT_EQ(::User().freeHeartInvalidDate, "2026-07-02");
    server_->SetNow(*Dates::Parse("2027-01-01 00:00:00"));
    Ask(kPath, {{"hearts", 0}});
    // Both gifts are gone. The 10 free hearts set directly in the balance have no date and stay,
    // like the bought ones.
    EXPECT_EQ(::User().freeHeart, 10);
    EXPECT_EQ(BalanceOf(server_->GetUser(id), Currency::Heart).bought, 20);
    EXPECT_EQ(::User().freeHeartInvalidDate, "");
}

TEST_F(BelongingsTest, ATutorialIsNotShownAgainAfterItWasSeen) {
    PackCatalogue(R"({"tutorials": [19]})");
    // The server must start again to use the new catalogue, in which 19 is the only tutorial.
    StartServerAgain();
    BecomeUser();
    Ask(CairnConfig::API_GET_COMMON_USER, {{"country_code", "JP"},
                                           {"language_code", "ja"},
                                           {"device_time", ""},
                                           {"connection_type", 1},
                                           {"push_notification_setting_flag", "1"}});
    EXPECT_TRUE(::User().GetDtoTutorialDisplay(19, 0));
    EXPECT_FALSE(::User().GetDtoTutorialDisplay(20, 0)) << "tutorials missing in the catalogue count as seen";
    // Here display_flag 1 means that the tutorial was seen, so the app must stop showing it.
    Ask(CairnConfig::API_TUTORIAL_REGIST, {{"display_flag", 1}, {"title_id", 0}, {"tutorial_id", 19}});
    EXPECT_FALSE(::User().GetDtoTutorialDisplay(19, 0));
}

TEST_F(BelongingsTest, ANewReaderHasSeenNoTutorials) {
    const Catalogue catalogue(options_.contentFolder);
    Sample::User reader = Users::Create();
    // Only seen tutorials are listed, so a new reader's list is empty rather than full of entries
    // with flag 0.
    EXPECT_TRUE(Belongings(reader, catalogue).at("u_tutorial").as_array().empty());
    SetTutorialSeen(reader, 5, 6, true);
    const Json::Value seen{{"title_id", 5}, {"tutorial_id", 6}, {"display_flag", 1}};
    EXPECT_EQ(Belongings(reader, catalogue).at("u_tutorial").as_array(), Json::Array{seen});
}

}  // namespace
