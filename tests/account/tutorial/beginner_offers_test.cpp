/*
 * Feeds server replies to BeginnerOffers::ReadOffers and compares the notifications that it
 * schedules, as a map from tag to delay. The fixture installs a service that records into delays_,
 * and Take clears this map first, so a result covers a single reply. Whether anything is scheduled
 * also depends on the reader's notice list and, for tickets, on a feature in the function data.
 */
#include "account/tutorial/beginner_offers.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/device/notifications.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/data_run.h"
#include "tests/support/recorded_notifications.h"

namespace {

using Tags = std::map<int, int>;

class BeginnerOffersTest : public DataRun {
protected:
    BeginnerOffersTest() {
        SetService<Notifications>(std::make_unique<RecordedNotifications>(delays_));
        EditUser().pushNoticeList.resize(1);  // the reader wants one kind of notifications
    }
    Tags Take(const char* reply, BeginnerOffers::Sales sales = BeginnerOffers::Sales::All) {
        delays_.clear();
        // The parsed reply is dereferenced without a check, so the text passed to Take has to be
        // valid JSON.
        BeginnerOffers::ReadOffers(*Json::Parse(reply), sales);
        return delays_;
    }
    Tags delays_;
};

TEST_F(BeginnerOffersTest, OfSeveralSalesUsuallyOnlyTheFirstGetsANotification) {
    using enum BeginnerOffers::Sales;
    // Here the tag of a limited item is 80 plus its ID, so item 3 gives 83, and the heart sale has
    // 81. The first usable sale in the order of the reply wins: a "local_push" of 0 is passed over
    // and the heart sale is taken. "local_push_another" is scheduled in addition to "local_push",
    // but OwnCampaign ignores it, so the reply with item 4 and hearts gives 84 for all and 81 for
    // own.
    const struct {
        const char* reply;
        Tags all, own;
    } kCases[] = {
        {R"({"local_push": {"limited_item_id": 3, "push_time": 60}, "local_push_heart": {"push_time": 70}})",
         {{83, 60}},
         {{83, 60}}},
        {R"({"local_push_heart": {"push_time": "70"}, "local_push": {"limited_item_id": 3, "push_time": 60}})",
         {{81, 70}},
         {{81, 70}}},
        {R"({"local_push": 0, "local_push_heart": {"push_time": 70}})", {{81, 70}}, {{81, 70}}},
        {R"({"local_push": {"limited_item_id": 3, "push_time": 60},
             "local_push_another": {"limited_item_id": 4, "push_time": 50}, "local_push_heart": {"push_time": 70}})",
         {{83, 60}, {84, 50}},
         {{83, 60}}},
        {R"({"local_push_another": {"limited_item_id": 4, "push_time": 50}, "local_push_heart": {"push_time": 70}})",
         {{84, 50}},
         {{81, 70}}},
        {"[]", {}, {}},
    };
    for (const auto& each : kCases) {
        EXPECT_EQ(Take(each.reply), each.all) << each.reply;
        EXPECT_EQ(Take(each.reply, OwnCampaign), each.own) << each.reply;
    }
}

TEST_F(BeginnerOffersTest, TicketNotificationsAreScheduledOnlyIfTheReaderAllowsThem) {
    constexpr char kReply[] = R"({"beginner_flag": "2", "local_push_beginner_ticket": {
        "beginner_ticket_push": {"m_get_item_id": 7, "push_time": 10},
        "beginner_ticket_next_push": {"m_get_item_id": 8, "push_time": 20}}})";
    // The reader allows notifications, but the function data doesn't enable the feature yet, so
    // nothing is scheduled.
    EXPECT_EQ(Take(kReply), Tags{});
    MFunctionLDto feature;
    feature.functionLId = FunctionDao::FUNCTION_L_BEGINNER_READING;
    feature.enableFlag = true;
    FunctionDao::Singleton().SetFunctionLData({feature});
    // The two pushes get separate ranges of tags: 300000000 + 7 and 400000000 + 8. Equal item IDs
    // in both therefore can't collide.
    EXPECT_EQ(Take(kReply), (Tags{{300000007, 10}, {400000008, 20}}));
    EditUser().pushNoticeList.clear();
    EXPECT_EQ(Take(kReply), Tags{});
    EXPECT_EQ(Tacet::TcPermanentData::GetData(PrefsDataKey::LIMITED_ITEM_BEGINNER), "2")
        << "the flag is stored even without notifications";
}

}  // namespace
