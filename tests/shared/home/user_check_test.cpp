/*
 * Feeds made-up replies to the user check of the home and examines which notifications are
 * scheduled, what is stored and how invalid parts are treated. Check presets the scheduled
 * notifications, lets the server send the reply, runs the request and returns the notifications
 * that are scheduled afterwards. The user's clock and the permanent data outlive a single call of
 * Check, so the order of the calls within a test matters.
 */
#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/header/home_notices.h"
#include "state/user/user_dao.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/server_screen.h"

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {

class HomeUserCheckTest : public ServerScreen {
protected:
    // The user must exist before it is edited. The fixed time is the base for the dates that the
    // tests expect.
    HomeUserCheckTest() {
        BecomeUser();
        SetService<Notifications>(std::make_unique<RecordedNotifications>(notices_));
        EditUser().pushNoticeList.emplace_back();
        EditUser().nowDateTime = "2024-04-01 10:00:00";
    }

    // Returns the notifications that are scheduled after this reply: id -> seconds until the notification is
    // shown. `before`: the notifications that were already scheduled.
    std::map<int, int> Check(Json::Object reply, std::map<int, int> before = {}) {
        notices_ = std::move(before);
        // With status 200 this is no fault but a normal answer with the given content.
        server_->SetFault(CairnConfig::API_GET_HOME_USER_CHECK, 200, Sample::Wire::Success(reply));
        isKnown_ = Result(HomeDao::UsingBackUser());
        return notices_;
    }

    std::map<int, int> notices_;
    // The result of the last Check, which is false after a reply with an invalid part.
    bool isKnown_ = false;
};

TEST_F(HomeUserCheckTest, SchedulesChallengeReminders) {
    homeNotices->ChallengeStartDate = homeNotices->ChallengeEndDate = "2024-03-01";
    // Entry 5 has a weekly time, so notification 600000005 is scheduled after 3600 seconds. Its
    // daily time is null, so 700000005, which was scheduled before, must be cancelled.
    const Json::Object pushes{{"5", {{"push_time_week", 3600}, {"push_time_day", nullptr}}}};
    EXPECT_THAT(
        Check({{"home", {{"challenge_push_info", pushes}, {"free_gacha_flag", 1}}}}, {{700000005, 60}}),
        ElementsAre(Pair(600000005, 3600)));
    EXPECT_TRUE(isKnown_);
    EXPECT_TRUE(homeNotices->FreeGachaFlag);
    EXPECT_EQ(homeNotices->ChallengeStartDate, "2024-03-01") << "a missing date must keep its value";
    EXPECT_EQ(homeNotices->ChallengeEndDate, "") << "a missing end date must be deleted";
}

TEST_F(HomeUserCheckTest, AcceptsFlagsThatAreSentAsStrings) {
    // The text "0" must be read as false, although it isn't empty.
    Check({{"home",
            {{"compel_message_info", {{"normal_play_flag", "1"}, {"normal_message_id", "7"}}},
             {"profile_image_badge_flag", "1"},
             {"profile_image_balloon_flag", "0"}}}});
    EXPECT_TRUE(isKnown_);
    EXPECT_TRUE(homeNotices->NormalMessageFlag);
    EXPECT_TRUE(homeNotices->ProfileImageBadgeFlag);
    EXPECT_FALSE(HomeData().profileImageBallonFlag);
}

TEST_F(HomeUserCheckTest, NotifiesOfNewStoriesOnceAWeek) {
    const Json::Object reply{
        {"favorite_new_push_info", {{"push_time", 60}, {"chara_name", "蓮"}, {"m_gstory_id", 101}}}};
    EXPECT_THAT(Check(reply), ElementsAre(Pair(20, 60)));
    // The time at which the notification appears, 60 seconds after 10:00:00. The second date is
    // the start of the day one week later.
    EXPECT_EQ(GetData("PUSH_FAVORITE_NEW_STORY"), "2024-04-01 10:01:00");
    EXPECT_EQ(GetData("SHOW_DATE_FAVORITE_NEW_STORY_POPUP"), "2024-04-08 00:00:00");
    // At 10:00:30 the first notification is still to come, and 5 April is within the week. 9 April
    // is after the stored 8 April, so a new one is due. Check starts with no scheduled
    // notifications here, so only the stored dates can hold one back.
    const std::pair<const char*, bool> days[] = {
        {"2024-04-01 10:00:30", false}, {"2024-04-05 10:00:00", false}, {"2024-04-09 10:00:00", true}};
    for (const auto& [now, isDue] : days) {
        EditUser().nowDateTime = now;
        EXPECT_EQ(!Check(reply).empty(), isDue) << now;
    }
    SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    // More than three weeks after the last notification, so the weekly limit can't be the reason
    // for the silence. Once the popup's date is deleted, the same reply is accepted again.
    EditUser().nowDateTime = "2024-05-01 10:00:00";
    EXPECT_THAT(Check(reply), IsEmpty()) << "the home must first show its popup about the last notification";
    Tacet::TcPermanentData::Delete("SHOW_DATE_FAVORITE_NEW_STORY_POPUP");
    EXPECT_THAT(Check(reply), ElementsAre(Pair(20, 60)));
}

TEST_F(HomeUserCheckTest, NotifiesOfASaleOnlyUntilTheStoryIsBought) {
    // A text in the place of the list of new books must not keep the sale from being announced.
    const Json::Object reply{
        {"bookshelf_new_list", "none"},
        {"bookmark_push_info",
         {{"push_time", 60}, {"story_name", "夏"}, {"sub_name", "半額"}, {"m_gstory_id", 101}}}};
    EXPECT_THAT(Check(reply), ElementsAre(Pair(30, 60)));
    EXPECT_THAT(Check(reply), IsEmpty()) << "the first notification hasn't been shown yet";
    EditUser().purchaseGstoryList.Add(101);
    EXPECT_THAT(Check(reply, {{30, 60}}), IsEmpty())
        << "the notification must be cancelled after the purchase";
}

TEST_F(HomeUserCheckTest, AfterAnInvalidPartTheRestOfAReplyIsIgnored) {
    // The part about the home is handled before the failure, so its date is kept although the
    // check as a whole fails.
    EXPECT_THAT(Check({{"home", {{"campaign_latest_date", "2024-04-02"}}},
                       {"bookshelf_new_list", {{{"m_gstory_id", 5}}}},
                       {"bookmark_push_info", {{"push_time", 60}}}}),
                IsEmpty());
    EXPECT_FALSE(isKnown_);
    EXPECT_EQ(homeNotices->CampaignLatestDate, "2024-04-02");
    EXPECT_EQ(TakeWarnings().size(), 2);
}

TEST_F(HomeUserCheckTest, OpeningANotificationTellsTheServerAndRemovesIt) {
    EditHomeData().homeDataDao(*Json::Parse(
        R"({"notification_popup_list":[{"npid":7,"type":1,"now_time":""},{"npid":8,"type":3,"now_time":""},
            {"npid":9,"type":1,"now_time":""}]})"));
    EXPECT_FALSE(Result(HomeDao::OpenNotification(2))) << "there is no such notification";
    // Two of the three entries have type 1, and both must be reported in a single call. Only type
    // 3 remains afterwards.
    EXPECT_TRUE(Result(HomeDao::OpenNotification(HomeDao::ATION_TYPE_NEWS)));
    const auto calls = server_->Calls(CairnConfig::API_POST_NOTIFICATION);
    // A single call also proves that the attempt with type 2 did not reach the server.
    ASSERT_EQ(calls.size(), 1);
    EXPECT_EQ(calls.front().fields.at("m_notification_popup_id"), (Json::Array{7, 9}));
    EXPECT_EQ(HomeData().actionTypeList, std::set{3});
}

}  // namespace
