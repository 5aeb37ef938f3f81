// Calls that the app never makes, but a forged client could.

#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/shop_orders.h"
#include "tests/sample/server/server_calls.h"

namespace {

using namespace CairnConfig;
using testing::ElementsAre;
using testing::HasSubstr;

// The tests send calls straight to the server and check two things: that the call is refused, and,
// where something could be gained, that the stored record is unchanged.
class ForgedCallsTest : public ServerCalls {
protected:
    // The base class is built before reader_, so the server is ready when BecomeUser is called.
    ForgedCallsTest() : ServerCalls(Stories::Sample), reader_(BecomeUser().id) {}

    // Reads the balance from the server's record and not from a reply, so it shows what was really
    // charged.
    int Points() const { return BalanceOf(server_->GetUser(reader_), Sample::Currency::Point).Total(); }

    const std::string reader_;
};

TEST_F(ForgedCallsTest, AreRefusedForItemsTheReaderDoesNotOwn) {
    const Json::Object address{{"id", 1}, {"num", 0}, {"address1", "港"}};
    const Json::Object profile{{"nickname", "澪"}, {"introduction", "雨"}};
    Json::Object picture{{"profile_image_id", 99},
                         {"first_name", "澪"},
                         {"last_name", "水野"},
                         {"birthday", 0},
                         {"private_flag", 0}};
    // Adds the nickname and the introduction, which makes `picture` a full profile form whose
    // picture id, 99, is its one forbidden value.
    picture.insert(profile.begin(), profile.end());
    Json::Object born = picture, bornAgain = picture;
    // With picture id 0 these two forms pass the check of the picture, so that the birthday alone
    // decides.
    born["profile_image_id"] = bornAgain["profile_image_id"] = 0;
    born["birthday"] = 19900101;
    bornAgain["birthday"] = 19910101;
    Json::Object check = profile;
    check["check_type"] = 3;
    struct Case {
        const char* path;
        Json::Object fields;
        const char* complaint;  // null if the call is valid
    };
    // The cases run in this order for one reader, and some need the one before: `born` sets the
    // birthday that `bornAgain` then fails to change, and the roulette and the coffee are opened
    // by a valid call before the forged one claims a result.
    const Case cases[] = {
        {API_STORY_START, {{"scenario_id", 203012}}, "must be requested first"},
        {API_ADDRESS_INPUT, address, "doesn't get this item"},
        {API_REVIEW_LIKE, {{"u_story_review_id", 99'999}}, "no such review"},
        {API_POST_COMPEL_MESSAGE, {{"m_gstory_id", 101}, {"play_message_type", 0}}, "no such message"},
        {API_GET_VOTE_TICKET_CHECK, {{"vote_id", 9}}, "no such vote"},
        {API_REVIEW_CHECK, check, nullptr},
        {API_PROFILE_EDIT, picture, "doesn't own this picture"},
        {API_PROFILE_EDIT, born, nullptr},
        {API_PROFILE_EDIT, bornAgain, "can't be changed"},
        {API_STORY_FAVORITE, {{"favorite_flag", "0"}, {"gstory_id", "99"}}, "no gstory_id 99"},
        {API_TITLE_FAVORITE, {{"favorite_flag", "0"}, {"title_id", "99"}}, "no title_id 99"},
        {API_CHARA_FAVORITE, {{"favorite_flag", "0"}, {"chara_id", "99"}}, "no chara_id 99"},
        {API_GET_ROULETTE, {}, nullptr},
        {API_GET_ROULETTE_RESULT, {{"m_roulette_id", 1}}, "no video"},
        {API_MYROOM_COOFEE_CHECK, {{"chara_id", 11}}, nullptr},
        {API_MYROOM_COOFEE_USE, {{"chara_id", 11}, {"use_type", 2}}, "no video"},
    };
    for (const Case& test : cases) {
        const bool isTaken = Ask(test.path, test.fields).result;
        // Warnings are taken after valid calls too, so that none is left over for the next case.
        // ElementsAre demands exactly one warning, so a call refused for a second reason as well
        // would fail the test.
        const auto complaints = TakeWarnings();
        EXPECT_EQ(isTaken, !test.complaint) << test.path;
        if (test.complaint) EXPECT_THAT(complaints, ElementsAre(HasSubstr(test.complaint)));
    }
}

// The price of this many candies exceeds the range of int.
TEST_F(ForgedCallsTest, CannotOverflowThePriceOfCandies) {
    const int before = Points();
    // The count itself fits in an int; it is the product that doesn't. At 14 points a candy the
    // price would be 2,004,318,078, still in range, but at 15 it is 2,147,483,655, just above the
    // largest int, 2,147,483,647.
    const Json::Object candies{{"m_exchange_item_id", 4'900'000}, {"exchange_count", 143'165'577}};
    EXPECT_FALSE(Ask(API_GET_EXCHANGE_ITEM, candies).result);
    // A price that wrapped around could be small or negative and pass for affordable, so the
    // balance is compared as well.
    EXPECT_EQ(Points(), before);
}

TEST_F(ForgedCallsTest, CannotUseATicketForAStorySoldOnlyByTheChapter) {
    // The plan is written straight into the record, so that the refusal below can't be due to the
    // reader having no plan.
    server_->ChangeUser(reader_, [](Sample::User& member) {
        Sample::AddOrder(member,
                         {.id = "1", .productId = "pirou.plan.normal", .price = 1100, .time = Dates::Now()});
    });
    const Json::Object use{{"m_gstory_id", 301}, {"push_notification_setting_flag", "0"}};
    // This refusal comes as a normal answer with a status, not as a failed call, so the next check
    // looks in the record for the story.
    EXPECT_EQ(Ask(API_POST_TICKET_USE, use).data->at("status"), 3);
    EXPECT_FALSE(Sample::Owns(server_->GetUser(reader_), Sample::Goods::Story, 301));
}

// As a present, the story would cost nothing.
TEST_F(ForgedCallsTest, CannotGiveAwayAStorySoldOnlyByTheChapter) {
    const Sample::User other = server_->AddUser();
    // The id of a story as an exchange item is 1,000,000 plus the story's id, here 1,000,301.
    const int item = 1'000'000 + 301;
    const auto look =
        Ask(API_GET_GIFT_USER_INFO, {{"receive_user_id", other.id}, {"exchange_item_id", item}});
    EXPECT_EQ(look.data->at("check_result"), false);
    // A forged client can skip the question above or ignore its answer, so sending the present has
    // to fail on its own.
    EXPECT_FALSE(Ask(API_POST_GIFT, {{"receive_user_id", other.id}, {"m_exchange_item_id", item}}).result);
    // `other` is a copy made before the calls, so comparing the whole state finds any trace of the
    // present, not just the story.
    EXPECT_EQ(server_->GetUser(other.id).state, other.state);
}

}  // namespace
