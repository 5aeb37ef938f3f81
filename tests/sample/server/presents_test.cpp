// Presents that readers get from day to day, and recommended stories.
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;

class PresentsTest : public ReaderLife {
protected:
    Json::Object Home() {
        return In(Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}}), "home");
    }
};

TEST_F(PresentsTest, DaysWithoutAVisitDoNotResetTheLoginBonus) {
    server_->Set("visits", 7);
    const auto day = [&] { return Number(Records(Home(), "continue_login_bonus").at(0), "login_count"); };
    Sleep();
    EXPECT_EQ(day(), 1);
    Sleep();
    EXPECT_EQ(day(), 2);
    // The count follows visits, not the calendar: after 40 days away, the third visit is day 3,
    // not day 1.
    Sleep(40);
    EXPECT_EQ(day(), 3);
}

// The login set pays even if the home screen isn't opened: links bypass it, and a new reader sees no cards
// before the first story.
TEST_F(PresentsTest, ABoughtLoginBonusGivesPointsOnEachDayTheAppIsOpened) {
    Sleep();
    Order("pirou.point.login");
    const int points = Points(), hearts = Hearts();
    for (int day = 1; day <= 8; ++day) {
        Sleep();
        // Neither call opens the home screen, and two calls on one day must pay only once.
        for (const char* call : {API_GET_MYPAGE, API_GET_HOME_USER_CHECK}) Get(call);
        // On day 8 the minimum is still 7, so the total stays at 70 points.
        EXPECT_EQ(Points(), points + 10 * std::min(day, 7)) << day;
    }
    EXPECT_EQ(Hearts(), hearts + 3);

    // The home screen is opened for the first time after the set has ended. It still tells the
    // reader about the set, but no longer on the next day.
    const auto told = Records(Home(), "login_bonus_sales");
    ASSERT_EQ(told.size(), 1u);
    EXPECT_EQ(Number(Records(told.front(), "item_list").back(), "add_heart"), 3)
        << "the seventh day gives three hearts";
    Sleep();
    EXPECT_EQ(Records(Home(), "login_bonus_sales").size(), 0u);
}

TEST_F(PresentsTest, AfterABoughtLoginBonusExpiresNoFinalBonusIsPromised) {
    Sleep();
    Order("pirou.point.login");
    Sleep();
    Get(API_GET_MYPAGE);
    // The set's seven days pass after a single visit, so its final bonus can't be reached any
    // more.
    Sleep(8);
    const auto told = Records(Home(), "login_bonus_sales");
    ASSERT_EQ(told.size(), 1u);
    EXPECT_EQ(Number(told.front(), "count_down_complete_bonus"), 0);
}

TEST_F(PresentsTest, TheShopShowsThePointsAndHeartsThatAPlanHasGivenSoFar) {
    constexpr int kPoints = 1, kHearts = 3;  // ids of the low plan's bonuses
    const auto choose = [&](int kind) {
        Get(API_POST_SUBSCRIPTION_SELECT, {{"m_subscription_select_id", kind}});
    };
    Sleep();
    choose(kPoints);
    Order("pirou.plan.low");
    Sleep(31);
    // This visit must come before the new choice, so that the second month is booked with points.
    Get(API_GET_MYPAGE);  // the second month has begun
    choose(kHearts);
    const auto brought = [&] {
        const Json::Object shop = Get(API_GET_SHOP, {{"bonus_set_appli_flag", 0}});
        const Json::Object sum = In(Records(shop, "user_subscribe_info").at(0), "bonus_info");
        return std::pair(Number(sum, "point"), Number(sum, "heart"));
    };
    // Two months have brought 60 points each. The choice of hearts doesn't change the month that
    // has begun.
    EXPECT_EQ(brought(), std::pair(2 * 60, 0));
    Sleep(31);
    // The third month adds 6 hearts, and the points of the earlier months stay in the sum.
    EXPECT_EQ(brought(), std::pair(2 * 60, 6));
}

TEST_F(PresentsTest, ThePointHistoryShowsWhichChallengeGaveAReward) {
    Sleep();
    Read(501, 205011);
    // The reward waits in the gift box and reaches the history only when it is taken out.
    const auto box = Records(Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", ""}}), "gift_box_list");
    const auto reward = std::ranges::find(box, "チャレンジ「はじめての一話」",
                                          [](const Json::Object& each) { return Text(each, "send_info"); });
    // The iterator is used below, so the test must stop if the reward is missing.
    ASSERT_NE(reward, box.end());
    Get(API_GIFT_BOX_STOCK_RECEIVE, {{"u_stock_id", std::to_string(Number(*reward, "u_stock_id"))}});
    const auto history = Records(Get(API_GET_POINT_HISTORY), "u_point_history");
    // The newest entry comes first, and it has the challenge's name.
    EXPECT_EQ(Text(history.at(0), "name"), "チャレンジ「はじめての一話」");
}

class RecommendationsTest : public ReaderLife {};

TEST_F(RecommendationsTest, LeaveOutStoriesThatWereRead) {
    const auto recommended = [&] {
        return Json::To<std::vector<int>>(Get(API_SEARCH_TAGS).at("recommend_gstory_list"));
    };
    ASSERT_THAT(recommended(), testing::Contains(601));
    Read(601, 206011);
    EXPECT_THAT(recommended(), testing::Not(testing::Contains(601)));
    // The list still has three entries, although one story was left out.
    EXPECT_THAT(recommended(), testing::SizeIs(3));
}

}  // namespace
