/*
 * Feeds replies to UserDao::CheckCommonUserData and checks the user state they leave behind. The
 * state builds up over the replies of a test, and the fields differ in what a missing, null or
 * empty value does: some keep the old value, others are cleared. Some values go to other modules
 * instead, such as the session data, the notifications or the attribution service. For the last
 * two, the tests register a recorder before sending the reply.
 */
#include "state/user/user_dao.h"

#include <gmock/gmock.h>

#include "core/storage/session_data.h"
#include "platform/device/attribution.h"
#include "platform/device/notifications.h"
#include "state/user/reader_events.h"
#include "tests/support/catalogue.h"
#include "tests/support/data_run.h"

using Json::Array;
using testing::ElementsAre;

class UserState : public DataRun {
protected:
    // Most tests need only the common_user_data section. Data that lies beside it, such as
    // rewards, has to go through TakeData.
    static void Take(Json::Object common) { TakeData({{"common_user_data", std::move(common)}}); }
    static void TakeData(const Json::Value& data) { UserDao::CheckCommonUserData(data); }
};

// The number 1 isn't accepted for sale_flag. The points are read before it and stay, while the
// hearts and even the reward count outside the section are no longer read.
TEST_F(UserState, ReadingStopsAtAnInvalidValueButKeepsEarlierValues) {
    TakeData({{"common_user_data",
               {{"last_name", "Himitsu"}, {"free_point", "5"}, {"sale_flag", 1}, {"heart", 9}}},
              {"get_reward_count", 3}});
    EXPECT_THAT(
        TakeWarnings(),
        ElementsAre("The user data of a reply can't be read: common_user_data: \"sale_flag\" isn't a flag"));
    EXPECT_EQ(User().TotalPoint(), 5);
    EXPECT_EQ(User().Heart(), 0);
    EXPECT_EQ(User().rewardDataCount, 0);
}

// A missing section and a null section differ: without common_user_data the rewards are read, but
// with null the count of 8 is ignored and 3 remains. An empty list of rewards doesn't remove the
// earlier reward.
TEST_F(UserState, RewardsAreReadEvenIfAReplyHasNoUserData) {
    const Json::Object reward{
        {"m_get_item_id", 4}, {"condition_type", "login"}, {"coupon_name", "x"}, {"count", 1}};
    TakeData({{"get_reward_data", Array{reward}}, {"get_reward_count", 3}});
    TakeData({{"get_reward_data", Array()}});
    TakeData({{"common_user_data", nullptr}, {"get_reward_count", 8}});
    EXPECT_EQ(User().getRewardInfoList.at(0).mGetItemId, 4);
    EXPECT_EQ(User().rewardDataCount, 3);
}

// Until the two feature flags are loaded, is_member 2 with three continued months makes a member.
// With them, the same state doesn't, and is_member 1 is enough even with zero months. The result
// changes without a new reply, so it's worked out at each query.
TEST_F(UserState, WithTheNewPlansTheServerDecidesWhoIsAMember) {
    Take({{"is_member", 2}, {"subscription_continued_months", 3}});
    EXPECT_TRUE(User().IsMember());
    Catalogue::Load({{"m_function_l", Array{{{"m_function_l_id", 10}, {"enable_flag", 1}}}},
                     {"m_function_s", Array{{{"m_function_s_id", 11}, {"enable_flag", 1}}}}});
    EXPECT_FALSE(User().IsMember());
    Take({{"is_member", "1"}, {"subscription_continued_months", 0}});
    EXPECT_TRUE(User().IsMember());
}

// Ids are kept in the order of their arrival and without duplicates: 7, then 5, 5, 7 gives 7, 5.
TEST_F(UserState, NewPurchasesAreAddedToEarlierPurchases) {
    Take({{"purchase_gstory_list", Array{7}}, {"purchase_title_list", {{"1", 1}, {"2", 1}}}});
    Take({{"purchase_gstory_list", Array{5, 5, 7}}, {"purchase_title_list", {{"3", 1}}}});
    EXPECT_THAT(User().purchaseGstoryList.Ids(), ElementsAre(7, 5));
    EXPECT_THAT(User().purchaseTitleList.Ids(), ElementsAre(1, 2, 3));
    EXPECT_TRUE(User().isTitlePurchase(3));
    EXPECT_FALSE(User().isTitlePurchase(1));  // only the last reply counts
}

// These fields are objects if they have entries but arrive as arrays if they are empty. Both forms
// must be accepted, or reading would stop here and lose the tickets.
TEST_F(UserState, AcceptsAnEmptyListOfPurchases) {
    Take({{"purchase_title_list", {{"1", 1}}}});
    Take({{"purchase_title_list", Array()}, {"title_continue", Array()}, {"member_story_ticket", 2}});
    EXPECT_FALSE(User().isTitlePurchase(1));
    EXPECT_EQ(User().memberStoryTicket, 2) << "what follows is read, too";
}

// One reply with two new stories causes a single event.
TEST_F(UserState, NotifiesScreensOnlyOnceAboutANewStory) {
    int news = 0;
    readerEvents->storyAdded.Add([&news] { ++news; });
    Take({{"purchase_gstory_list", Array{7, 5}}});
    EXPECT_EQ(news, 1);
    Take({{"purchase_gstory_list", Array{5}}});
    EXPECT_EQ(news, 1) << "the reader has it";
}

// Title 1 moves from 100 to 101, while title 2, missing from the second reply, keeps its position,
// name and story type. A null name reads as an empty one, and a missing story type as 0.
TEST_F(UserState, ANewReadingPositionKeepsThePositionsInOtherTitles) {
    Take({{"title_continue", {{"1", 100}, {"2", "200"}}},
          {"title_continue_name", {{"1", nullptr}, {"2", "Night"}}},
          {"title_continue_story_type", {{"2", 5}, {"3", 5}}}});
    Take({{"title_continue", {{"1", 101}}}});
    EXPECT_EQ(User().GetTitleContinueScenario(1), 101);
    EXPECT_EQ(User().GetTitleContinueScenario(2), 200);
    EXPECT_EQ(User().GetContinueScenarioName(1), "");
    EXPECT_EQ(User().GetContinueScenarioName(2), "Night");
    EXPECT_EQ(User().GetTitleContinueStoryTypeId(1), 0);
    EXPECT_EQ(User().GetTitleContinueStoryTypeId(2), 5);
    EXPECT_EQ(User().GetTitleContinueStoryTypeId(3), 0);  // the reader hasn't started this title
}

// Type 1 is the normal subscription, which has a count of its own and isn't found by its item id.
// The plan of type 2 is looked up by item id 31.
TEST_F(UserState, StoresHowManyMonthsEachSubscriptionHasLasted) {
    const auto plan = [](int item, int months, int type) {
        return Json::Object{{"m_item_id", item}, {"count", months}, {"subscribe_type", type}};
    };
    Take({{"subscribe_continue_month_info", Array{plan(30, 4, 1), plan(31, 2, 2)}}});
    EXPECT_EQ(User().normalSubscribeContinueCount, 4);
    EXPECT_EQ(User().GetCustomPlanCountByItemId(30), 0);
    EXPECT_EQ(User().GetCustomPlanCountByItemId(31), 2);
    EXPECT_EQ(User().subscribeContinueMonthInfo.size(), 2u);
}

// A reply that doesn't mention a ticket leaves it alone. Null or an empty array removes it, but
// only if its stored status is kTicketTimeOver; a ticket in use survives both. The second round
// overwrites the tickets left by the first.
TEST_F(UserState, ExpiredTicketsAreRemoved) {
    for (const int status : {kTicketInUse, kTicketTimeOver}) {
        const Json::Object ticket{
            {"m_unlimited_ticket_id", 1}, {"m_get_item_id", 1}, {"ticket_use_status", status},
            {"limit_time", nullptr},      {"now_time", ""},     {"limit_time_interval", 24},
            {"ticket_name", ""}};
        Take({{"unlimited_ticket_info", ticket}, {"used_beginner_ticket_data", ticket}});
        Take({});
        EXPECT_TRUE(User().unlimitedTicketInfo && User().usedBeginnerTicketData);
        Take({{"unlimited_ticket_info", nullptr}, {"used_beginner_ticket_data", Array()}});
        EXPECT_EQ(User().unlimitedTicketInfo.has_value(), status == kTicketInUse);
        EXPECT_EQ(User().usedBeginnerTicketData.has_value(), status == kTicketInUse);
    }
}

// The getters tell whether a tutorial is still to be shown, so display_flag 1 gives false. They
// take the tutorial's id before the title's.
TEST_F(UserState, RemembersWhichTutorialsWereShown) {
    const auto tutorial = [](int id, int shown) {
        return Json::Object{{"title_id", 1}, {"tutorial_id", id}, {"display_flag", shown}};
    };
    const Json::Object vote{{"m_vote_id", 8}, {"tutorial_type", 1}};
    Take({{"u_tutorial", Array{tutorial(1, 1), tutorial(1, 0), tutorial(2, 0)}},
          {"u_vote_tutorial", Array{vote}}});
    EXPECT_TRUE(User().GetDtoTutorialDisplay(1, 1));  // the later entry counts
    Take({{"u_tutorial_update", tutorial(2, 1)}, {"u_vote_tutorial", Array{vote}}});
    EXPECT_FALSE(User().GetDtoTutorialDisplay(2, 1));
    // The update changed the entry of tutorial 2 in place, so there are still the three entries of
    // the first list. Tutorial 3 below has no entry yet, and its update counts as well.
    EXPECT_EQ(User().tutorialList.size(), 3u);
    Take({{"u_tutorial_update", tutorial(3, 1)}});
    EXPECT_FALSE(User().GetDtoTutorialDisplay(3, 1));
    EXPECT_FALSE(User().GetDtoVoteTutoriaDisplay(8, 1));
    EXPECT_TRUE(User().GetDtoVoteTutoriaDisplay(8, 2));
}

TEST_F(UserState, SchedulesOnlyNotificationsThatTheReaderAllows) {
    // Static, because the member functions of a local class can't use the function's automatic
    // variables.
    static std::vector<std::string> calls;
    struct Recorder : Notifications {
        void Schedule(const Notice& notice) override {
            calls.push_back(fmt::format("{} in {}: {}", notice.tag, notice.delay, notice.message));
        }
        void Cancel(int tag) override { calls.push_back(fmt::format("not {}", tag)); }
    };
    SetService<Notifications>(std::make_unique<Recorder>());
    const auto setting = [](int ignored) {
        return Json::Object{{"m_push_notice_type_id", 5}, {"title_id", 1}, {"ignore_push_flag", ignored}};
    };
    const Json::Object reserve{
        {"local_push_reserve", Array{{{"m_local_push_id", 12}, {"text", "hi"}, {"push_time", 60}}}}};

    // Without a setting for its type, a notification isn't allowed, and neither is it with
    // ignore_push_flag 1. These two replies therefore leave no trace in calls.
    Take(reserve);
    Take({{"u_push_notice_list", Array{setting(1)}}});
    Take(reserve);
    EXPECT_THAT(calls, ElementsAre());
    Take({{"u_push_notice_list_update", Array{setting(0)}}});
    EXPECT_TRUE(User().pushFlag(5));
    EXPECT_FALSE(User().pushFlag(6));
    Take(reserve);
    Take({{"local_push_cancel", Array{{{"m_local_push_id", 12}}}}, {"cancel_limited_id", 3}});
    // Scheduling first cancels the same tag, so a repeated notification replaces the earlier one.
    // The tag is 800000000 plus the id: 12 gives 800000012. cancel_limited_id 3 gives tag 83 and
    // is handled before local_push_cancel.
    EXPECT_THAT(calls, ElementsAre("not 800000012", "800000012 in 60: hi", "not 83", "not 800000012"));
}

TEST_F(UserState, PassesOnValuesThatBelongToOtherModules) {
    static std::string token;
    struct Recorder : Attribution {
        void Send(const Event& event) override { token = event.token; }
    };
    SetService<Attribution>(std::make_unique<Recorder>());
    const auto isOffered = [] { return SessionData::Get<bool>(SessionDataKey::EXCHANGE_ALL_CHOICE_FLAG); };

    // The Apple id is a number here but is stored as text, and a null address doesn't stop the
    // reading. The offer is on because the reply contains exchange_all_choice_info, even with its
    // flag at 0.
    Take({{"story_exchange_token", "abc"},
          {"apple_user_id", 123},
          {"apple_user_email", nullptr},
          {"exchange_all_choice_info", {{"m_gstory_id", 5}, {"is_exchange_all_choice_flag", 0}}}});
    EXPECT_EQ(token, "abc");
    EXPECT_EQ(SessionData::Get<std::string>(SessionDataKey::APPLE_USER_ID), "123");
    EXPECT_TRUE(isOffered());
    // A reply without the section withdraws the offer but keeps the story's id.
    Take({});
    EXPECT_FALSE(isOffered());
    EXPECT_EQ(User().allChoiceMgstoryId, 5);
}

TEST_F(UserState, KnowsWhetherTheLastPurchasesIncludedItems) {
    // Builds a purchase result from the fields that the tests share and those given.
    const auto exchange = [](Json::Object more) {
        Json::Object result{{"status", 1}, {"point", 10}, {"heart", 0}};
        result.insert(more.begin(), more.end());
        return Json::Object{{"result_outer_purchase", result}};
    };
    Take(exchange({{"bonus_flag", 1}, {"item_info", Array{{{"item_name", "Ring"}}}}}));
    EXPECT_TRUE(User().GetTesseraItemFlag() && User().tesseraBonusFlag);
    // The presence of item_info counts, not its length: an empty list still sets the flag, and
    // only a result without the field clears it.
    Take(exchange({{"item_info", Array()}}));
    EXPECT_TRUE(User().GetTesseraItemFlag());
    Take(exchange({}));
    EXPECT_FALSE(User().GetTesseraItemFlag());
    EditUser().ResetTesseraPurchaseInfo();
    EXPECT_EQ(User().tesseraExchangePoint, 0);

    // An empty nickname doesn't overwrite the known one.
    Take({{"tessera_nickname", "Momo"}});
    Take({{"tessera_nickname", ""}});
    EXPECT_EQ(User().tesseraNickname, "Momo");
}
