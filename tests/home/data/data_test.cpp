#include <gmock/gmock.h>

#include "home/data/feature_tab_dao.h"
#include "home/data/home_free_layout_dao.h"
#include "home/data/new_tab_dao.h"
#include "home/screen/reminders.h"
#include "shared/home/home_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/data_run.h"
#include "tests/support/recorded_notifications.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {

class HomeDataTest : public DataRun {
protected:
    static void TakeHome(std::string_view json) { EditHomeData().homeDataDao(*Json::Parse(json)); }
    static void TakeFree(std::string_view json) { EditHomeFreeData().homeFreeDataDao(*Json::Parse(json)); }
    static void TakeNew(std::string_view json) { EditNewTabData().homeNewDataDao(*Json::Parse(json)); }
    static std::string Layout(int id, int type = 2, int category = 0) {
        return fmt::format(R"({{"hlid":{},"type":{},"name":"","category":{},"label":"","sort":1,"img":"",)"
                           R"("icon":"","mpid":0}})",
                           id, type, category);
    }
};

TEST_F(HomeDataTest, PicturePathsBecomeUrls) {
    MasterDao::CheckConfigData(*Json::Parse(
        R"({"config_data":{"other":{"src_domain":"http://x/","cache_type_param_name":"ct",
            "cache_type":{"m_home_layout":{"icon_image_file_name":3}},
            "src_file_path":{"m_home_announce_banner":{"image_file_name":"banners/"}}}}})"));
    TakeHome(R"({"m_home_layout_list":[{"hlid":"7","type":2,"name":"","category":0,"label":"","sort":1,
        "img":"","icon":"a/i.png","mpid":0,"bnimg":"b.png"}],
        "m_announce_banner_list":[{"habid":1,"hlid":7,"img":"a/b/c.d.png","type":1,"data":""}]})");
    const auto layout = HomeData().mHomeLayoutDao->GetDtoListLayout(7);
    ASSERT_TRUE(layout);
    EXPECT_EQ(layout->ImagePath(), "");
    EXPECT_EQ(layout->IconImagePath(), "http://x/a/i.png?ct=3");
    EXPECT_EQ(layout->BannerImagePath(), "http://x/banners/b.png");
    EXPECT_EQ(HomeData().mAnnounceBannerDao->GetDtoList().front()->ImgFileNameForCount(), "c.d");
    EXPECT_FALSE(HomeData().mHomeLayoutDao->GetDtoListLayout(8));
}

TEST_F(HomeDataTest, TheBlocksOfATabAreAddedOnlyOnce) {
    const std::string entries =
        R"("m_home_layout_banner_free_list":[{"hlid":3,"gsid":5},{"hlid":3,"gsid":5,"reward_flag":1}])";
    TakeFree(fmt::format("{{{}}}", entries));
    EXPECT_EQ(HomeData().mHomeLayoutBannerDao->GetDtoListLayout(3).size(), 2)
        << "the first list isn't changed";
    TakeHome(fmt::format(R"({{"m_home_layout_list":[{},{}],"m_home_layout_banner":[]}})", Layout(1),
                         Layout(2, 3, 1)));
    TakeFree(fmt::format(R"({{"m_home_layout_list":[{},{},{}],{}}})", Layout(2, 15), Layout(3), Layout(3, 1),
                         entries));
    std::vector<E_HomeLayoutType> types;
    for (const auto& layout : HomeData().mHomeLayoutDao->GetDtoList())
        types.push_back(layout->homeLayoutType);
    using enum E_HomeLayoutType;
    EXPECT_THAT(types, ElementsAre(storyLayoutType, bannerLayoutType, storyLayoutType));
    EXPECT_EQ(HomeData().mHomeLayoutDao->GetDtoListCommonCategoryList().size(), 1);
    EXPECT_EQ(HomeData().mHomeLayoutBannerDao->GetDtoListLayout(3).size(), 1);
    EXPECT_EQ(HomeFreeData().mHomeLayoutBannerDao->GetDtoListLayout(3).size(), 2);
    TakeFree("{}");  // changes nothing
    EXPECT_EQ(HomeFreeData().mHomeLayoutDao->GetDtoList().size(), 3);
}

TEST_F(HomeDataTest, FeatureTilesAreGroupedByRow) {
    const std::string tile =
        R"({"hlid":4,"grid":9,"line":2,"type":1,"label":"","img":"","bg_col":"#FF000080","ch_col":"zzz",)"
        R"("sort":1,"mpid":0})";
    TakeHome(fmt::format(R"({{"m_feature_group":{{"4":{{"2":[{}]}}}},
        "m_feature_list":{{"9":[{{"grid":9,"data":"101"}}]}}}})",
                         tile));
    const auto lines = HomeData().mFeatureGroupDao->GetHomeLayoutDtoList(4);
    ASSERT_EQ(lines.size(), 1);
    EXPECT_FLOAT_EQ(lines.at(2).front()->backgroundColor.alpha, 128 / 255.0f);
    EXPECT_EQ(lines.at(2).front()->characterColor, (Color{0, 0, 0, 0}));
    EXPECT_TRUE(HomeData().mFeatureGroupDao->GetHomeLayoutDtoList(5).empty());
    EXPECT_EQ(HomeData().mFeatureListDao->GetGroupIdDtoList(9).front()->actionData, "101");
}

TEST_F(HomeDataTest, FieldsMissingInAReplyKeepTheirValue) {
    const std::string presents = R"("login_bonus_list":{},"get_login_bonus_info":{"get_login_count":1,
        "bonus_type":0,"display_type":0,"add_point":5,"add_heart":0,"item_name":"","image_file_name":""})";
    TakeHome(fmt::format(R"({{"login_bonus":[{{{}}}],"comeback_bonus":[{{"bonus_info":null,"item_info":[]}}],
        "notice_data":{{"m_chara_id":1,"m_gstory_id":2,"score":3}},"home_caption_list":{{"5":"first"}}}})",
                         presents));
    EXPECT_EQ(HomeData().loginBonusList.size(), 1);
    EXPECT_EQ(HomeData().comeBackBonusList.size(), 1);
    EXPECT_TRUE(HomeData().scoreNoticeListDto);
    TakeHome(R"({"home_caption_list":{"5":"second","6":"other"}})");
    EXPECT_EQ(HomeData().loginBonusList.size(), 1);
    EXPECT_TRUE(HomeData().comeBackBonusList.empty());
    EXPECT_FALSE(HomeData().scoreNoticeListDto);
    EXPECT_EQ(*HomeData().GetStoryCaption(5), "first");
    EXPECT_EQ(*HomeData().GetStoryCaption(6), "other");
    TakeHome(R"({"beginner_bonus":[{"bonus_info":null,"item_info":[]}]})");
    TakeHome("null");
    EXPECT_EQ(HomeData().beginnerLoginBonusList.size(), 1)
        << "a field that is missing in the reply keeps its value";
    TakeHome(R"({"login_bonus":null})");
    EXPECT_TRUE(HomeData().loginBonusList.empty());
}

TEST_F(HomeDataTest, NotificationsAreGroupedByType) {
    TakeHome(R"({"notification_popup_list":[{"npid":1,"type":1,"now_time":"a"},
        {"npid":2,"type":3,"now_time":"b"},{"npid":3,"type":1,"now_time":"c"}]})");
    EXPECT_EQ(HomeData().actionTypeList, (std::set{1, 3}));
    EXPECT_EQ(EditHomeData().NotificationListActionType(1).size(), 2);
    EXPECT_EQ(HomeData().notificationGetTime, "c");
    EditHomeData().RemoveActionType(1);
    EXPECT_EQ(HomeData().actionTypeList, std::set{3});
}

TEST_F(HomeDataTest, InvalidEntriesAreSkipped) {
    TakeHome(R"({"default_tab_type":4})");
    TakeHome(R"({"now_data_timestamp":7,"notification_popup_list":[{"npid":1,"type":1,"now_time":"a"},
        {"npid":2,"type":3}],"dailyfree_button_image":false,"default_tab_type":5})");
    EXPECT_EQ(HomeData().nowTimeStamp, 7);
    EXPECT_EQ(HomeData().notificationList.size(), 1);
    EXPECT_EQ(HomeData().defaultTabType, 5);
    EXPECT_EQ(TakeWarnings().size(), 1);
}

TEST_F(HomeDataTest, TodaysPresentsAreAddedToTheBalanceOnce) {
    const struct {
        int told, before, expected;
        const char* why;
    } cases[] = {{130, 100, 130, "the reply's balance has them"},
                 {100, 100, 130, "it doesn't"},
                 {70, 100, 70, "some was spent since, and the server tells of the same presents again"}};
    for (const auto& each : cases) {
        EditUser().freePoint = each.told;
        TakeHome(fmt::format(R"({{"login_bonus":[{{"login_bonus_list":{{}},"get_login_bonus_info":{{
            "get_login_count":1,"bonus_type":0,"display_type":0,"add_point":30,"add_heart":0,"item_name":"",
            "image_file_name":""}}}}],"before_status":{{"before_free_point":{},"before_charge_point":0,
            "before_free_heart":0,"before_charge_heart":0}}}})",
                             each.before));
        EXPECT_EQ(User().freePoint, each.expected) << each.why;
    }
}

TEST_F(HomeDataTest, AcceptsAnEmptyListInsteadOfAnObject) {
    TakeHome(R"({"login_bonus_images":[],"before_status":[],"daily_free":[],"home_caption_list":[],
        "m_feature_group":{"4":[]},"default_tab_type":5})");
    EXPECT_EQ(HomeData().defaultTabType, 5) << "the fields after it are still read";
    EXPECT_FALSE(HomeData().loginBonusImagesDto || HomeData().dailyFree);
    EXPECT_TRUE(HomeData().mFeatureGroupDao);
}

TEST_F(HomeDataTest, NewStoriesAreGroupedByMonth) {
    TakeNew(fmt::format(R"({{"m_home_layout_list":[{}],"highly_recommend_info":null,
        "latest_release_story_list":[{{"gsid":"5","rd":"2026-12-01"}}],
        "past_release_story_info":[{{"release_month":12,"story_list":[{{"gsid":6}},null]}},
            {{"release_month":13}}],
        "new_title_list":[2,"3"],
        "highly_recommend_info_list":[{{"gsid":5,"chara_comment":"old"}},{{"gsid":5,"chara_comment":"new"}}]}})",
                        Layout(40, 16)));
    const NewTabDao& data = NewTabData();
    EXPECT_TRUE(HomeData().mHomeLayoutDao->GetDtoListLayout(40)) << "HomeData() has the layouts, too";
    EXPECT_FALSE(data.highlyRecommendInfo);
    EXPECT_EQ(data.latestReleaseStoryList.front().gstoryId, 5);
    ASSERT_EQ(data.pastReleaseStoryInfoList.size(), 2);
    EXPECT_EQ(data.pastReleaseStoryInfoList[0].ReleaseMonthName(), "December");
    EXPECT_EQ(data.pastReleaseStoryInfoList[0].gstoryList.size(), 2);
    EXPECT_EQ(data.pastReleaseStoryInfoList[1].ReleaseMonthName(), "");
    EXPECT_THAT(data.newTitleList, ElementsAre(2, 3));
    EXPECT_EQ(data.highlyRecommendInfoDic.at(5).comment, "new");
    TakeNew(R"({"latest_release_story_list":[]})");
    EXPECT_TRUE(data.latestReleaseStoryList.empty());
    EXPECT_EQ(data.newTitleList.size(), 2) << "a field that is missing in the reply keeps its value";
}

TEST_F(HomeDataTest, ReadsTheEditorsRecommendations) {
    EditFeatureTabData().homeFeatureDataDao(*Json::Parse(fmt::format(
        R"({{"m_home_layout_list":[{},{{"hlid":51}}],"select_recommend":[12,"34"]}})", Layout(50, 28))));
    EXPECT_EQ(TakeWarnings().size(), 1);
    EXPECT_EQ(FeatureTabData().mHomeLayoutDao->GetDtoList().size(), 1) << "the invalid layout is skipped";
    EXPECT_THAT(FeatureTabData().selectRecommend, ElementsAre(12, 34));
}

TEST_F(HomeDataTest, SchedulesRemindersOfSalesAndPresents) {
    std::map<int, int> delays{{500000013, 60}};
    SetService<Notifications>(std::make_unique<RecordedNotifications>(delays));
    constexpr char kSales[] = R"({"install_type_time_sale_data":{"12":{"name":"蓮","push_time":3600},
        "13":{"name":"澪","push_time":null}}})";
    TakeHome(kSales);  // no reminders, as the reader has turned notifications off
    EXPECT_THAT(delays, IsEmpty());
    EditUser().pushNoticeList.emplace_back();
    TakeHome(kSales);
    EXPECT_THAT(delays, ElementsAre(Pair(500000012, 3600)));
    delays = {{1000008, 60}};
    TakeHome(R"({"beginner_bonus":[{"bonus_info":{"beginner_login_bonus_series_id":7,"remind_push_time":60}}],
        "comeback_bonus":[{"bonus_info":{"comeback_bonus_series_id":8,"remind_push_time":90}}]})");
    ReserveLoginReminders();
    EXPECT_THAT(delays, ElementsAre(Pair(10000008, 90), Pair(20000007, 60)));
}

}  // namespace
