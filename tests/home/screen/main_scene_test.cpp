/*
 * Checks the renewed home in MainScene: its tabs and their badges, the round buttons, banners, the
 * filter for new stories and the tutorials. Open is the common path: it gives the server a reply
 * with known blocks, fetches the catalogue and the reader, and loads the scene. A test then taps,
 * or fires one of the readerEvents as a purchase or a release would, and looks at the screen, the
 * stored data and the requests. Changes to the reader's data come after the fetch in Open. A
 * second Open in the same test needs TAPLOG_HOME_TAB_ID set back to 0.
 */
#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/banners/advertisements.h"
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/screen/home_screen.h"
#include "home/screen/layout/i_home_banner.h"
#include "interfaces/home.h"
#include "platform/at_start.h"
#include "platform/draw/svg.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/carousel.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/filters/label_button_list.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "storydetail/offers.h"
#include "tests/support/server_screen.h"

using namespace SessionDataKey;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

namespace {

// Each page has blocks with their own numbers, so a visible label tells which page is open: 1 is
// the free page, 2 the new one, and 3 to 5 the first page.
class MainSceneTest : public ServerScreen {
protected:
    MainSceneTest() { BecomeUser(); }

    // The id is also the sort number, so blocks appear in the order of their ids.
    static Json::Object Layout(int id, int type) {
        return {{"hlid", id},
                {"type", type},
                {"name", ""},
                {"category", 0},
                {"label", fmt::format("block {}", id)},
                {"sort", id},
                {"img", ""},
                {"icon", ""},
                {"mpid", 0}};
    }
    // "more" is added to the reply, but its entries "free", "new" and "feature" are replaced here.
    // Further content for the new page has to come in "fresh", where just the list of blocks is
    // replaced.
    void Open(Json::Object more = {}, Json::Object fresh = {}) {
        more["free"] = {{"m_home_layout_list", {Layout(1, 22)}}};
        fresh["m_home_layout_list"] = Json::Array{Layout(2, 22)};
        more["new"] = std::move(fresh);
        // Blocks 4 and 5 have the same type and differ in the name. With "Recommend", block 5
        // takes the stories that the reader opened last. Block 4 has none.
        Json::Object opened = Layout(5, 2);
        opened["name"] = "Recommend";
        more["feature"] = {{"m_home_layout_list", {Layout(3, 22), Layout(4, 2), opened}},
                           {"m_home_layout_banner", Json::Array()}};
        server_->SetFault(CairnConfig::API_GET_HOME_RENWEAL, 200, Sample::Wire::Success(more));
        FetchCatalogueAndReader();
        // Added after the fetch, so that the fetched data can't replace them.
        for (const int tutorial : unseen_) EditUser().tutorialList.push_back(Unseen(tutorial));
        SessionData::Set(HOME_RENEWAL, true);
        Scenes::Load("MainScene");
        // Any tab will do, as its number depends on the stored one. If the id is left over from an
        // earlier visit, this is true at once.
        ASSERT_TRUE(WaitUntil([] { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }));
        Wait(1);
    }
    static UTutorialDto Unseen(int tutorial) {
        UTutorialDto dto;
        dto.tutorialId = tutorial;
        return dto;
    }
    static bool HasMark(const char* tab) {
        return Object::Find("Tabs")->Child(fmt::format("{}/Badge", tab))->IsShown();
    }

    // Ids of the tutorials that Open adds to the reader's list. A test has to fill it before it
    // calls Open.
    std::vector<int> unseen_;
};

TEST_F(MainSceneTest, OpeningThePromotionsRemovesTheirBadge) {
    Open({{"promotion_summary_display_flag", 1},
          {"promotion_summary_banner_latest_start_date", "2024-06-01"}});
    EXPECT_TRUE(HasMark("CampaignTab"));
    Tap("CampaignTab");
    EXPECT_TRUE(Sees("本日終了のものはございません"));
    EXPECT_FALSE(HasMark("CampaignTab"));
}

// The reviews are kept while the app runs. Their block is created again on each visit.
TEST_F(MainSceneTest, ABookmarkedStoryIsMarkedInTheReviews) {
    AtStart::Run();
    // The review comes without a bookmark. The flag must be set in the kept list when the
    // bookmark's own request for story 101 succeeds, without fetching the reviews again.
    const Json::Object review{{"u_story_review_id", 1}, {"m_gstory_id", 101},   {"review_title", ""},
                              {"review_comment", ""},   {"like_count", 0},      {"rating_number", 5},
                              {"story_title", ""},      {"story_icon_url", ""}, {"review_get_type", 2}};
    server_->SetFault(CairnConfig::API_GET_HOME_RECOMMEND, 200,
                      Sample::Wire::Success({{"recommend_review_list", Json::Array{review}}}));
    Open();
    EXPECT_EQ(Result(FavoriteUpdateDao::Using(CairnConfig::API_STORY_FAVORITE, 101, 0)), 1);
    EXPECT_EQ(HomeRecommendDao::RecommendReviewHomeList().at(0).FavoriteFlag, 1);
}

TEST_F(MainSceneTest, TheHomeReloadsIfAChapterHasBeenReleasedSinceItOpened) {
    Open();
    // With the result 2, the server says that the chapter is already released. The home on the
    // screen is then out of date, and a second request must follow when the message is closed.
    server_->SetFault(CairnConfig::API_GET_TIME_RELEASE_INFO, 200,
                      Sample::Wire::Success({{"check_result", 2}}));
    StoryDetail::ShowEarlyRelease(101, {1012});
    EXPECT_TRUE(Sees("既に解放されています"));
    TapText("閉じる");
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_GET_HOME_RENWEAL) == 2; }));
    EXPECT_TRUE(Sees("block 3"));
}

TEST_F(MainSceneTest, OpensWithTheEditorsRecommendations) {
    // Stored before Open, because block 5 is filled from it when the home is built.
    PrefsCustomData::Set(PrefsDataKey::RECCOMEND_DATA, 101);
    Open({{"free_badge_date", "2024-04-02"}, {"new_badge_date", "2024-04-02"}});
    EXPECT_TRUE(Sees("block 3"));
    EXPECT_FALSE(Sees("block 4", 0)) << "a block without stories is hidden";
    EXPECT_TRUE(Sees("block 5")) << "it shows the stories that were opened last";
    EXPECT_FALSE(Object::Find("Tabs")->Child("Bar")->IsShown()) << "the page has no tab";
    EXPECT_TRUE(HasMark("FreeTab"));
    Tap("FreeTab");
    Wait(1);
    EXPECT_TRUE(Sees("block 1"));
    EXPECT_TRUE(Sees("無料"));
    EXPECT_FALSE(HasMark("FreeTab")) << "the reader has opened the tab";
    EXPECT_TRUE(HasMark("NewTab"));
    // The date from the reply is stored when the tab is opened. It marks this date as seen, while
    // the other tab keeps its badge.
    EXPECT_EQ(GetData("NEW_DISPLAY_FREE_TAB"), "2024-04-02");
    // The footer's button shows the first page again, and a new visit opens the last tab.
    Tap("HomeButton");
    Wait(1);
    EXPECT_TRUE(Sees("block 3"));
    Tap("NewTab");
    Wait(1);
    // Without this, Open would take the old visit's tab for the new one and stop waiting too
    // early.
    SessionData::Set(TAPLOG_HOME_TAB_ID, 0);
    Open();
    EXPECT_TRUE(Sees("block 2"));
}

TEST_F(MainSceneTest, IfTwoFooterButtonsAreTappedQuicklyTheLastTabOpens) {
    Open();
    const auto tap = [](const char* button) { Tap(*Object::Find("Footer")->Child(button)); };
    tap("Button1");
    Wait(1);
    tap("Button2");
    // Three frames are too short for the change to finish, so the next tap comes in the middle of
    // it. The last tap has to win.
    Tick(3);
    tap("HomeButton");
    Wait(3);
    EXPECT_EQ(SessionData::Get<int>(TAPLOG_HOME_TAB_ID), 4) << "not the search";
}

TEST_F(MainSceneTest, ATabTappedDuringScrollingOpensWhenTheListStops) {
    Open();
    const auto* list = Object::Find("ContentsPanel")->Get<ScrollView>();
    Drag({240, 500}, {0, -200});
    Tap("FreeTab");
    Tap("NewTab");
    // Both taps came while the list was moving, so the old page must still be there. When the list
    // stops, just the later tap counts, and the new page opens without the free one in between.
    EXPECT_TRUE(list->IsMoving());
    EXPECT_TRUE(Sees("block 3", 0));
    Wait(2);
    EXPECT_TRUE(Sees("block 2", 0));
    Drag({240, 500}, {0, -200});
    // The rebuild of the new page also has to wait for the list. The tap that follows replaces it,
    // or the new page would appear over the free one.
    readerEvents->storyAdded.Fire();
    Tap("FreeTab");
    Wait(2);
    EXPECT_TRUE(Sees("block 1", 0));
    EXPECT_FALSE(Object::Find("NewContainer")->IsShown()) << "also if it was about to be built again";
}

TEST_F(MainSceneTest, TutorialBalloonsExplainOnlyVisibleButtons) {
    // The balloon for the character's room is only shown to readers with a plan, so not in this test.
    unseen_ = {TutorialType::FooterTitleListButton, TutorialType::FooterVipButton};
    // Set before Open, like the unseen tutorials. The 3 must become 0 when the second balloon
    // appears, so that it isn't shown again.
    SetData("LIMITED_ITEM_BEGINNER", "3");
    Open();
    ASSERT_TRUE(Sees("で読めるストーリーは", 5));
    EXPECT_NEAR(PlaceOf(*Object::Find("Tail")).x, PlaceOf(*Object::Find("FreeTab")).x, 1)
        << "the balloon points at the tab";
    Wait(1.2f);
    Tap({240, 400});
    ASSERT_TRUE(Sees("はじめての方だけの"));
    EXPECT_EQ(GetData("LIMITED_ITEM_BEGINNER"), "0");
    Wait(1.2f);
    Tap({240, 400});
    Wait(1);
    EXPECT_EQ(Popup("TutorialVeil"), nullptr);
    const auto calls = server_->Calls(CairnConfig::API_TUTORIAL_REGIST);
    // Two balloons were shown, but the server hears of one tutorial. The other balloon leaves its
    // trace in the stored data checked above.
    ASSERT_EQ(calls.size(), 1);
    EXPECT_EQ(calls.front().fields.at("tutorial_id"), 3);
    Tap("FreeTab");
    Wait(1);
    EXPECT_TRUE(Sees("block 1")) << "the home can be used again";
}

TEST_F(MainSceneTest, NewStoriesCanBeFilteredByTitle) {
    // Story 101 is both a latest and a past release, and 999 isn't in the catalogue. From the four
    // entries, 101 and 201 remain, which gives the 2 expected below.
    Open({}, {{"latest_release_story_list", {{{"gsid", 101}}, {{"gsid", 999}}}},
              {"past_release_story_info",
               {{{"release_month", 3}, {"story_list", {{{"gsid", 201}}, {{"gsid", 101}}}}}}},
              {"new_title_list", {1, 2}}});
    Tap("NewTab");
    Wait(1);
    // The result exists just while a filter is applied, so 0 stands for "no filter" as well as for
    // "nothing found".
    const auto stories = [] {
        const Object* list = Object::Find("titleFilterResult");
        return list ? list->Child("StoryGrid")->ChildCount() : 0;
    };
    Tap("FilterButton");
    Tap("NotExchangeCheck");
    Tap("DecideButton");
    Wait(1);
    EXPECT_EQ(stories(), 2) << "each story of the catalogue is shown once";
    EXPECT_FALSE(Sees("block 2", 0));
    Tap("FilterButton");
    // The second tap takes the check back, and the chosen title is then the only condition. It
    // fits one of the two stories.
    Tap("NotExchangeCheck");
    Tap(Object::Find("TitleFilter")->First<LabelButtonBase>()->Host());
    Tap("DecideButton");
    Wait(1);
    EXPECT_EQ(stories(), 1);
    // A purchase builds the page again. The chosen title has to survive this, or the usual blocks
    // would return.
    readerEvents->storyAdded.Fire();
    Wait(1);
    EXPECT_EQ(stories(), 1) << "the filter stays after a purchase";
    EXPECT_FALSE(Sees("block 2", 0));
    Tap("FilterButton");
    Tap("ResetButton");
    // The reset isn't confirmed here, as the tab changes first. Confirming the empty filter later
    // brings the usual blocks back.
    Tap("FreeTab");
    Wait(1);
    EXPECT_FALSE(Object::Find("FilterPanel")->IsShown()) << "another tab closes the panel";
    Tap("NewTab");
    Tap("FilterButton");
    Tap("DecideButton");
    Wait(1);
    EXPECT_TRUE(Sees("block 2"));
    EXPECT_EQ(stories(), 0);
}

TEST_F(MainSceneTest, TheReaderCanLeaveWithTheFilterOpen) {
    Open({}, {{"latest_release_story_list", {{{"gsid", 101}}}}, {"new_title_list", {1, 2}}});
    Tap("NewTab");
    Tap("FilterButton");
    Wait(1);
    ASSERT_TRUE(Object::Find("FilterPanel")->IsShown());
    // The scene is replaced while the panel is open, so the home has to be taken down in this
    // state.
    Scenes::Load("SearchTop");
    EXPECT_TRUE(Arrives(SceneName::SearchTop));
}

TEST_F(MainSceneTest, RoundButtonsShowRunningEvents) {
    Json::Object vote{{"active_status", 1}, {"m_vote_id", 4}, {"vote_name", ""}, {"image_file_name", ""}};
    vote["home_button_flag"] = 1;
    Json::Object daily{{"new_daily_free_info", {{"m_daily_free_id", 7}, {"is_confirm_flag", false}}}};
    daily["daily_free_list"] = Json::Array{{{"m_daily_free_id", 7},
                                            {"name", "蓮"},
                                            {"image_file_name", ""},
                                            {"is_first_flag", true},
                                            {"is_chara_update_flag", false}}};
    std::filesystem::create_directories(options_.contentFolder);
    // Draws a picture of a known size into the content folder. It must exist before Open, as the
    // reply refers to it by name.
    Svg::Render(SourceFolder() / "assets/pictures/jacket-lighthouse.svg", {60, 48})
        .SavePng(options_.contentFolder / "sale.png");
    Open({{"home",
           {{"m_home_layout_list", {Layout(9, 10)}},
            {"time_sale_button_image", "sale.png"},
            {"vote_event", vote},
            {"daily_free", daily},
            {"sale_time_limit", "2024-04-01 23:05:00"},
            {"sale_time_limit_now", "2024-04-01 12:00:00"}}}});
    // The sale comes from the reader's data, which Open has fetched, so it is added afterwards and
    // the row is built again. The vote and the daily story come from the reply, which makes three
    // buttons.
    EditUser().timeSaleGstoryList.emplace_back();
    Home::SetIconButton();
    const Object& grid = Object::Find("IconButtonGroup")->First<Grid>()->Host();
    ASSERT_EQ(grid.ChildCount(), 3);
    EXPECT_FALSE(grid.Child("VoteButton/Fever")->IsShown()) << "hidden without a fever";
    // The label shows the end of the sale, 23:05:00, without seconds and without a zero before the
    // 5.
    EXPECT_EQ(grid.Child("SaleButton/Icon/Label")->Get<Label>()->Text(), "23時5分");
    const auto* icon = grid.Child("SaleButton/Icon")->Get<Widget>();
    EXPECT_TRUE(WaitUntil([&] { return icon->Size() == Vec2(60, 48); }))
        << "the icon gets its picture's size";
    // Calls the button directly instead of touching the screen, so the popup that is already open
    // can't catch the second tap.
    grid.Child("SaleButton")->Get<Button>()->Tap();
    EXPECT_TRUE(Popup("StoryTimeSalePopup"));
    grid.Child("DailyFreeButton")->Get<Button>()->Tap();
    EXPECT_TRUE(Popup("DailyFreePopup"));
    SessionData::Set(DAILY_FREE_ICON_FLAG, false);  // the reader has met the character
    EditUser().timeSaleGstoryList.clear();
    Home::SetIconButton();
    EXPECT_EQ(grid.ChildCount(), 1) << "only the vote's button is left";
}

TEST_F(MainSceneTest, TapsOnAdvertisementsAreLoggedWithTheBlockThatContainsThem) {
    // Fetched before Open, so that the advertisement in block 9999 is there when the home is
    // built.
    Finish(HomeAdvDao::Using());
    const Json::Object banner{{"habid", 1}, {"hlid", 9}, {"img", ""}, {"type", 0}, {"data", ""}};
    Open({{"home", {{"m_home_layout_list", {Layout(9, 3)}}, {"m_announce_banner_list", {banner}}}}});
    // Answers the question after the tap with "no", so the home stays open for the next one.
    const auto tap = [](const Object& advertisement) {
        advertisement.Get<Button>()->Tap();
        TapText("いいえ");
        Wait(1);
    };
    tap(*Object::Find("FeatureContainer")->First<Carousel>()->Host().Child("BannerGrid/1"));
    tap(*Object::Find("9999")->Child("Banner"));
    std::vector<std::string> lines;
    // Other events are logged through the same call, so the lines are chosen by their beginning.
    // The first banner belongs to block 9 of type 3. The advertisement has no layout from the
    // server and is logged with the id 0.
    for (const auto& call : server_->Calls(CairnConfig::API_LOG_CALL)) {
        const std::string line = Json::TextOf(call.fields.at("content"));
        if (line.starts_with("AD_BANNER_TAP_ACTION")) lines.push_back(line);
    }
    EXPECT_THAT(lines, testing::ElementsAre(testing::HasSubstr("layout_type=3 : home_layout_id=9 :"),
                                            testing::HasSubstr("layout_type=6 : home_layout_id=0 :")));
}

TEST_F(MainSceneTest, ReloadingTheHomeUpdatesItsBanners) {
    const auto home = [](int banner) {
        return Json::Object{{"home",
                             {{"m_home_layout_list", {Layout(9, 25)}},
                              {"m_announce_banner_list",
                               {{{"habid", banner}, {"hlid", 9}, {"img", ""}, {"type", 0}, {"data", ""}}}}}}};
    };
    // Finds the banner anew on each call, because reloading may replace its object.
    const auto shown = [] {
        return Object::Find("Announce")
            ->First<HomeLayoutBannerItem>()
            ->Record<MAnnounceBannerDto>()
            ->homeAnounceId;
    };
    Open(home(1));
    EXPECT_EQ(shown(), 1);
    // Has to be set before the event, which sends the request. The two replies differ just in the
    // banner's id, so a 2 can't come from the old data.
    server_->SetFault(CairnConfig::API_GET_HOME_RENWEAL, 200, Sample::Wire::Success(home(2)));
    readerEvents->chapterReleased.Fire();
    EXPECT_TRUE(WaitUntil([&] { return shown() == 2; }));
}

TEST_F(MainSceneTest, UnknownTabsOpenTheDefaultTab) {
    SessionData::Set(HOME_SELECT_TAB, 9);
    Open();
    EXPECT_EQ(SessionData::Get<int>(TAPLOG_HOME_TAB_ID), 4);
    // Neither number belongs to a tab, so the calls must change nothing. The rebuild that follows
    // would fail to show block 3 if one of them had been taken as the open tab.
    for (const int tab : {7, -1}) HomeScreen::Singleton()->OnSelectTab(tab);
    readerEvents->storyAdded.Fire();
    Wait(1);
    EXPECT_TRUE(Sees("block 3"));
}

}  // namespace
