#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/data/home_common_dao.h"
#include "home/opening/pages.h"
#include "home/seemore/see_more.h"
#include "interfaces/home.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/at_start.h"
#include "platform/scene/clock.h"
#include "platform/scene/scenes.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/shop_orders.h"
#include "shared/home/home_dao.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/hidden_gain.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/web/web_view_popup.h"
#include "state/master/master_dao.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "storydetail/offers.h"
#include "tests/home/home_block.h"
#include "tests/support/started_screen.h"

using namespace SessionDataKey;
using namespace Tacet::TcPermanentData;

namespace {

using enum E_HomeLayoutType;

class HomeOpeningTest : public StartedScreen {
protected:
    HomeOpeningTest() { AtStart::Run(); }

    // Sets the server's reply to the request of the new home screen.
    void Say(Json::Object home, Json::Object reader) {
        home["m_home_layout_list"] = Json::Array();
        server_->SetFault(
            CairnConfig::API_GET_HOME_RENWEAL, 200,
            Sample::Wire::Success({{"home", std::move(home)}, {"common_user_data", std::move(reader)}}));
    }
    void Open(Json::Object home, Json::Object reader = {}) {
        Say(std::move(home), std::move(reader));
        SessionData::Set(HOME_RENEWAL, true);
        SessionData::Set(TAPLOG_HOME_TAB_ID, 0);
        Scenes::Load("MainScene");
    }
    void Visit(Json::Object home, Json::Object reader = {}) {
        Open(std::move(home), std::move(reader));
        ASSERT_TRUE(WaitUntil([] { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }));
        Wait(1);
    }
    static bool HasPage() { return Popup("WebViewPopup") && *PopupPanel::popupCount > 0; }
    static void ClosePage() {
        EXPECT_TRUE(WaitUntil([] { return ShownAlpha(*Object::Find("ClosePageButton")) == 1; }));
        Tap("ClosePageButton");
        Wait(1.5f);
    }
    static inline const Json::Object kStory{
        // the story to continue
        {"continue_story_data",
         {{"m_gstory_id", 101}, {"m_scenario_id", 201011}, {"story_name", "約束の橋で"}}}};
    static Json::Object Ended(const char* id, const char* name, Json::Value end) {  // an expired ticket
        return {{id, 1},
                {"ticket_use_status", 2},
                {"limit_time", std::move(end)},
                {"now_time", "2024-05-01 09:00:00"},
                {"limit_time_interval", 3},
                {"ticket_name", name}};
    }
    static Json::Object Months(int count) {  // a plan that has run for this many months
        return {{"subscribe_continue_month_info",
                 {{{"m_item_id", 101}, {"count", count}, {"subscribe_type", 1}}}}};
    }
    static Json::Object Page(int id, int hours) {
        return {{"stpid", id}, {"di", hours}, {"url", fmt::format("/webview/help_info.php?page={}", id)}};
    }
};

TEST_F(HomeOpeningTest, HoursBetweenVisitsAreRounded) {
    struct {
        int hours, minutes;
        bool isOver;
    } const cases[] = {{3, 144, false}, {3, 156, true},  {8, 449, false},
                       {8, 450, true},  {7, 390, false}, {0, 0, true}};
    for (const auto& each : cases)
        EXPECT_EQ(HomeOpeningPages::HaveHoursPassed(each.hours, 1'000, 1'000 + each.minutes * 60),
                  each.isOver)
            << each.minutes;
}

TEST_F(HomeOpeningTest, StartPagesOpenOneAfterAnother) {
    const std::int64_t kNow = std::time(nullptr);
    server_->SetNow(Dates::FromClock(kNow));
    SetData("STARTUP_POPUP_DATA_2", std::to_string(kNow - 3600));
    Json::Object home{{"now_data_timestamp", kNow}};
    home["startup_popup_list"] = {Page(1, 0), Page(2, 8), Page(3, 8)};
    Visit(home);
    EXPECT_TRUE(HasPage());
    EXPECT_FALSE(SessionData::Get<bool>(STARTUPOPUP_FLAG));
    ClosePage();
    EXPECT_TRUE(HasPage());
    EXPECT_EQ(GetData("STARTUP_POPUP_DATA_2"), std::to_string(kNow - 3600))
        << "the page was shown less than its interval ago";
    EXPECT_EQ(GetData("STARTUP_POPUP_DATA_3"), std::to_string(kNow));
    ClosePage();
    EXPECT_FALSE(HasPage());
    Visit(home);
    EXPECT_FALSE(HasPage()) << "pages are shown once in a run of the app";
}

TEST_F(HomeOpeningTest, NewAffectionPointsAreShownAfterTheStoryPanelCloses) {
    SetDataArray(PrefsDataKey::NEXT_FREE_STORY_DATA,
                 {"201", "202011", "冬、灯り", "ふたたび", MasterDao::MGstoryDao()->GetDto(201)->ImgUrl()});
    const Json::Object home{{"notice_data", {{"m_chara_id", 11}, {"m_gstory_id", 101}, {"score", 5}}}};
    Visit(home, kStory);
    ASSERT_TRUE(Sees("約束の橋で"));
    EXPECT_FALSE(Object::Find("ScoreClearStoryPanel"));
    Drag({240, 500}, {0, -30});
    Drag({100, 500}, {90, -60});
    Wait(1);
    EXPECT_TRUE(Object::Find("ContinueStoryPanel")) << "short and sideways flicks are ignored";
    Drag({240, 500}, {0, -70});
    Wait(1);
    EXPECT_FALSE(Object::Find("ContinueStoryPanel"));
    ASSERT_TRUE(Object::Find("ScoreClearStoryPanel"));
    Tap("HeartButton");
    Wait(1.5f);
    EXPECT_FALSE(Object::Find("ScoreClearStoryPanel"));

    Visit({});
    EXPECT_TRUE(Sees("冬、灯り,ふたたび")) << "the name contains commas";
    TapText("探す");
    Wait(1);
    EXPECT_TRUE(Object::Find("NextFreeStoryPanel")) << "only the panel with the story to continue is closed";
    Tap("StartButton");
    EXPECT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 202011);
}

TEST_F(HomeOpeningTest, AffectionPointsAppearEvenIfTheOfferedStoryIsMissing) {
    SetDataArray(PrefsDataKey::NEXT_FREE_STORY_DATA, {"999", "209991", "消えた物語", ""});
    Visit({{"notice_data", {{"m_chara_id", 11}, {"m_gstory_id", 101}, {"score", 5}}}});
    EXPECT_TRUE(WaitUntil([] { return Object::Find("ScoreClearStoryPanel") != nullptr; }));
    EXPECT_FALSE(Object::Find("NextFreeStoryPanel"));
}

TEST_F(HomeOpeningTest, NotificationsOfTheSameKindOpenTogether) {
    const auto notice = [](int id, int type) {
        return Json::Object{{"npid", id}, {"type", type}, {"now_time", "2024-05-01 09:00:00"}};
    };
    Json::Object home{{"notification_button_image", "contents/home/icon-heart.png"}};
    home["notification_popup_list"] = {notice(1, 4), notice(2, 2), notice(3, 2)};
    Visit(home, kStory);
    const Object& notices = *Object::Find("Notices");
    EXPECT_TRUE(notices.Child("Label")->IsShown());
    Tap(*notices.Child("2"));
    EXPECT_TRUE(Sees("ハート付与表示"));
    EXPECT_EQ(CountCalls(CairnConfig::API_POST_NOTIFICATION), 1u) << "one call for both notices";
    EXPECT_FALSE(notices.Child("Label")->IsShown());
    EXPECT_FALSE(notices.Child("2")->IsShown());
}

TEST_F(HomeOpeningTest, ExpiredTicketsAreAnnouncedUntilTheServerOmitsThem) {
    const Json::Object reader{
        {"unlimited_ticket_info", Ended("m_unlimited_ticket_id", "夜ふかし", "2024-05-01 08:00:00")},
        {"used_beginner_ticket_data", Ended("m_get_item_id", "はじめて", nullptr)}};
    for (int visit = 0; visit < 2; ++visit) {
        Visit({}, reader);
        EXPECT_EQ(*PopupPanel::popupCount, 2) << visit;
        ASSERT_TRUE(Sees("はじめて")) << "the last ticket's popup is on top";
        for (const char* button : {"OK", "OK", "終了する", "OK"}) TapText(button);
        EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    }
}

// The story's popup opens again over the home, and could announce the ticket, too.
TEST_F(HomeOpeningTest, ATicketThatExpiredDuringAStoryIsAnnouncedOnce) {
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(GSTORY_ID, 101);
    Visit({}, {{"used_beginner_ticket_data", Ended("m_get_item_id", "はじめて", "2024-05-01 08:00:00")}});
    for (const char* text : {"はじめて", "素敵な時間"}) {
        ASSERT_TRUE(Sees(text));
        TapText("OK");
        Wait(1);
    }
    EXPECT_FALSE(Sees("はじめて", 2));
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "only the story's popup is open";
}

TEST_F(HomeOpeningTest, NewsCanBeOpenedFromTheHeaderAndFromTheirOwnButton) {
    const Json::Object news{{"npid", 1}, {"type", 1}, {"now_time", "2024-05-01 09:00:00"}};
    Visit({{"notification_popup_list", {news}}});
    const Object& own = *Object::Find("Notices")->Child("1");
    for (const Object* button :
         std::initializer_list<const Object*>{Object::Find("NewsTopicsButton"), &own}) {
        Tap(*button);
        Wait(1);
        EXPECT_TRUE(HasPage()) << button->Name();
        ClosePage();
    }
    EXPECT_FALSE(own.IsShown());
}

TEST_F(HomeOpeningTest, OpeningTheNewsRemovesTheirBadges) {
    constexpr int kNow = 1'800'000'000;  // in January 2027
    const Json::Object news{{"npid", 1}, {"type", 1}, {"now_time", "2024-05-01 09:00:00"}};
    Visit({{"notification_popup_list", {news}}, {"now_data_timestamp", kNow}});
    const Object* const marks[] = {Object::Find("NewsTopicsButton")->Child("New"),
                                   Object::Find("Tabs")->Child("CampaignTab/Badge")};
    const Object* const ways[] = {Object::Find("Notices")->Child("1"), Object::Find("NewsTopicsButton")};
    for (const Object* button : ways) {
        SetData(PrefsDataKey::NEW_DISPLAY_NEWS, "2024-01-01 00:00:00");
        SetData(PrefsDataKey::FOOTER_INFO_NEWS_POPUP_FLAG, "1");
        homeNotices->NewsTopicsDate = "2024-06-01 00:00:00";
        Object::FindFirst<HeaderFooterPanel>()->CheckNewstopicsDate();
        Home::UpdateTabBadges();
        for (const Object* mark : marks) EXPECT_TRUE(mark->IsShown()) << button->Name();
        Tap(*button);
        Wait(1);
        EXPECT_TRUE(HasPage()) << button->Name();
        for (const Object* mark : marks) EXPECT_FALSE(mark->IsShown()) << button->Name();
        EXPECT_EQ(GetData(PrefsDataKey::FOOTER_INFO_NEWS_POPUP_FLAG), "0")
            << "the menu no longer opens the news";
        ClosePage();
    }
}

// A home with a sale and a ticket that end at the same time.
class SaleTest : public HomeOpeningTest {
protected:
    SaleTest() {
        server_->Set("sale", 1);
        for (const char* others : {"presents", "newcomers"}) server_->Set(others, 0);
        SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1");
        server_->SetNow(begin_);
        ChangeReader([this](Sample::User& reader) {
            reader.state.erase("first_call");  // the sale's time starts with the next call
            Sample::AddOrder(reader,
                             {.id = "1", .productId = "pirou.ticket.3", .price = 250, .time = begin_});
        });
        SessionData::Set(HOME_RENEWAL, true);
        Scenes::Load("MainScene");
        EXPECT_TRUE(WaitUntil(HasButton));
        EXPECT_TRUE(Sees("終了まで")) << "the sale's popup opens by itself";
    }
    static bool HasButton() {
        const Object* button = Object::Find("SaleButton");
        return button && button->IsShown();
    }
    void EndSale() {
        constexpr std::chrono::hours kLater{3};
        server_->SetNow(begin_ + kLater);
        Dates::SetNow(Dates::Now() + kLater);
        Clock::Advance(3 * 3600);
    }

    const DateTime begin_ = *Dates::Parse("2024-04-01 12:00:00");
};

TEST_F(SaleTest, TheHomeScreenAnnouncesEndedSalesAndTickets) {
    EndSale();
    ASSERT_TRUE(Sees("タイムセールは終了しました"));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(WaitUntil([&] { return !HasButton(); }));
    EXPECT_TRUE(Sees("夜ふかしチケット"));
}

TEST_F(SaleTest, ASaleThatEndsOnAnotherScreenReloadsThePricesOnce) {
    CommonPopupManager::ClosePopup();
    const auto calls = [this] { return CountCalls(CairnConfig::API_GET_MASTER_CHECK); };
    const auto readers = [this] { return CountCalls(CairnConfig::API_GET_COMMON_USER); };
    const std::size_t before = calls(), readersBefore = readers();
    for (const char* visit : {"the next one", "one more"}) {
        Scenes::Load("SearchTop");
        ASSERT_TRUE(Arrives(SceneName::SearchTop));
        if (calls() == before) EndSale();
        Scenes::Load("MainScene");
        ASSERT_TRUE(Sees("今夜のおすすめ")) << visit;
        EXPECT_EQ(MasterDao::MGstoryDao()->GetDto(201)->exchangePoint, 500) << visit;
        EXPECT_EQ(calls(), before + 1) << visit;
        EXPECT_EQ(readers(), readersBefore + 1) << visit << ": the reader's own prices";
    }
}

TEST_F(SaleTest, PricesReloadAfterASaleEvenIfTheReaderLeavesTheScreen) {
    CommonPopupManager::ClosePopup();
    SetData(PrefsDataKey::BEGINNER_BOOKSHELF_POPUP_FLAG, "1");
    Scenes::Load("BookshelfScene");
    ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    Wait(1);
    const auto calls = [this] { return CountCalls(CairnConfig::API_GET_MASTER_CHECK); };
    const std::size_t before = calls();
    server_->Delay(CairnConfig::API_GET_MASTER_CHECK, std::chrono::milliseconds(500));
    EndSale();
    ASSERT_TRUE(WaitUntil([&] { return calls() > before; }));
    ASSERT_EQ(MasterDao::MGstoryDao()->GetDto(201)->exchangePoint, 350);
    Scenes::Load("TitleScene");
    EXPECT_TRUE(WaitUntil([] { return MasterDao::MGstoryDao()->GetDto(201)->exchangePoint == 500; }));
}

// After a sale, the server may still send the end of that sale, or already the end of the next one.
TEST_F(HomeOpeningTest, EachEndedSaleReloadsThePricesOnce) {
    const auto calls = [this] { return CountCalls(CairnConfig::API_GET_MASTER_CHECK); };
    const std::size_t before = calls();
    const struct {
        const char *end, *now;
        std::size_t renewals;
    } visits[] = {
        {"2024-05-01 12:30:00", "2024-05-01 12:00:00", 0}, {"2024-05-01 12:30:00", "2024-05-01 13:00:00", 1},
        {"2024-05-01 14:30:00", "2024-05-01 14:00:00", 1}, {"2024-05-01 15:30:00", "2024-05-01 15:00:00", 2},
        {"2024-05-01 15:30:00", "2024-05-01 16:00:00", 3}, {"2024-05-01 15:30:00", "2024-05-01 17:00:00", 3}};
    for (const auto& [end, now, renewals] : visits) {
        Clock::Skip(3600);
        Visit({{"sale_time_limit", end}, {"sale_time_limit_now", now}});
        EXPECT_EQ(calls(), before + renewals) << now;
    }
}

TEST_F(HomeOpeningTest, AffectionPointsAreShownAfterAllPopupsAreClosed) {
    Open({{"notice_data", {{"m_chara_id", 11}, {"m_gstory_id", 101}, {"score", 5}}}});
    ASSERT_TRUE(Arrives(SceneName::MainScene));
    CommonPopupManager::ShowSmallPopupMessage("おかえりなさい");
    ASSERT_TRUE(WaitUntil([] { return SessionData::Get(TAPLOG_HOME_TAB_ID) != 0; }));
    Wait(2);
    EXPECT_FALSE(Object::Find("ScoreClearStoryPanel"));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(WaitUntil([] { return Object::Find("ScoreClearStoryPanel") != nullptr; }));
}

TEST_F(HomeOpeningTest, AnUnopenedStartPageIsNotMarkedAsSeen) {
    Visit({{"startup_popup_list", {Page(1, 0), Page(2, 0)}}});
    ASSERT_TRUE(HasPage());
    auto* page = Object::FindFirst<WebViewPopup>();
    ASSERT_TRUE(WaitUntil([&] { return page->IsOurs(); }, 60));
    page->callbackAction("SceneMove&scene_name=MyPageScene");
    ASSERT_TRUE(Arrives(SceneName::MyPageScene));
    EXPECT_EQ(GetData("STARTUP_POPUP_DATA_2"), "");
}

TEST_F(HomeOpeningTest, AdvertisementsLoadBeforeReviews) {
    const std::size_t before = CountCalls(CairnConfig::API_GET_HOME_RECOMMEND);
    server_->Delay(CairnConfig::API_GET_HOME_ADVERTISEMENT, std::chrono::milliseconds(300));
    Open({});
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_HOME_ADVERTISEMENT) > 0; }));
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_HOME_RECOMMEND), before);
    EXPECT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_HOME_RECOMMEND) > before; }));
}

// The home keeps the spinner visible while it loads. Otherwise, the reply to another request would hide the
// spinner.
TEST_F(HomeOpeningTest, TheSpinnerIsShownUntilTheHomeScreenHasLoaded) {
    const auto isBusy = [] { return CommonWebRequest::GetLoadingPanel()->IsEnabledAndShown(); };
    server_->Delay(CairnConfig::API_GET_HOME_RENWEAL, std::chrono::seconds(2));
    Open({});
    ASSERT_TRUE(Arrives(SceneName::MainScene));
    Result(CommonWebRequest::Api(CairnConfig::API_SEARCH_TAGS));
    Tick();
    EXPECT_TRUE(isBusy());
    server_->Delay(CairnConfig::API_SEARCH_TAGS, std::chrono::seconds(2));
    Visit({});
    EXPECT_FALSE(isBusy()) << "the spinner is hidden once the home is shown";
}

TEST_F(HomeOpeningTest, AffectionPointsOfUnknownStoriesAreIgnored) {
    Visit({{"notice_data", {{"m_chara_id", 11}, {"m_gstory_id", 4711}, {"score", 5}}}});
    EXPECT_FALSE(Object::Find("ScoreClearStoryPanel"));
}

TEST_F(HomeOpeningTest, TappingTheNoticeOfANewChapterOpensThePageOfItsSeries) {
    Visit({},
          {{"time_released_notifications", {{{"title_id", 2}, {"gstory_id", 201}, {"chapter_id", 2011}}}}});
    ASSERT_TRUE(Sees("新しい話が公開されました"));
    Tap("SelectButton");
    EXPECT_TRUE(Arrives(SceneName::TitleScene));
    EXPECT_EQ(SessionData::Get<int>(TITLE_SCENE_TITLE_ID), 2);
}

// The server sends a released chapter only once, so the app must announce it even if the home is already
// open.
TEST_F(HomeOpeningTest, AChapterReleasedWhileTheHomeIsOpenIsAnnounced) {
    Visit({});
    EXPECT_FALSE(Object::Find("ChapterTimeReleaseNotificationPanel"));
    Say({}, {{"time_released_notifications", {{{"title_id", 2}, {"gstory_id", 201}, {"chapter_id", 2011}}}}});
    readerEvents->chapterReleased.Fire();
    EXPECT_TRUE(Sees("新しい話が公開されました"));
}

// The home may be loaded again before it announces the chapter, for example when a sale ends.
TEST_F(HomeOpeningTest, AReleasedChapterIsAnnouncedAfterAReload) {
    Open({},
         {{"time_released_notifications", {{{"title_id", 2}, {"gstory_id", 201}, {"chapter_id", 2011}}}}});
    ASSERT_TRUE(WaitUntil([] { return !User().chapterTimeReleaseNotificationList.empty(); }));
    Say({}, {{"time_released_notifications", Json::Array()}});
    readerEvents->chapterReleased.Fire();
    EXPECT_TRUE(Sees("新しい話が公開されました"));
    EXPECT_TRUE(WaitUntil([] { return User().chapterTimeReleaseNotificationList.empty(); }))
        << "then the home loads its data again";
}

// After a chapter, the home waits until the story's popup is closed, but the popup doesn't wait for the home.
TEST_F(HomeOpeningTest, AStorysPopupShowsAReleasedChapterWithoutWaitingForTheHome) {
    server_->SetFault(CairnConfig::API_GET_TIME_RELEASE_INFO, 200,
                      Sample::Wire::Success({{"check_result", 2}}));
    Open({});
    ASSERT_TRUE(Arrives(SceneName::MainScene));
    StoryDetail::Show(101);
    bool isClosed = false;
    StoryDetail::ShowEarlyRelease(101, {1012}, [&] { isClosed = true; });
    ASSERT_TRUE(Sees("既に解放されています"));
    TapText("閉じる");
    EXPECT_TRUE(WaitUntil([&] { return isClosed; }));
}

// The server still sends the ended sale.
TEST_F(HomeOpeningTest, ASaleThatEndedBeforeTheHomeOpensReloadsTheHomeOnce) {
    Visit({{"sale_time_limit", "2024-05-01 09:00:00"}, {"sale_time_limit_now", "2024-05-01 10:00:00"}},
          {{"time_sale_list", {{{"gstory_id", 201}, {"sale_epn", 350}, {"discount_rate", 30}}}}});
    Wait(3);
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_HOME_RENWEAL), 2u);
}

TEST_F(HomeOpeningTest, PanelsBelowTheHeaderAppearOneAfterAnother) {
    Visit({{"notice_data", {{"m_chara_id", 11}, {"m_gstory_id", 101}, {"score", 5}}}},
          {{"time_released_notifications", {{{"title_id", 2}, {"gstory_id", 201}, {"chapter_id", 2011}}}}});
    ASSERT_TRUE(Object::Find("ScoreClearStoryPanel"));
    EXPECT_FALSE(Object::Find("ChapterTimeReleaseNotificationPanel"));
    Tap("HeartButton");
    Wait(2);
    EXPECT_FALSE(Object::Find("ScoreClearStoryPanel"));
    EXPECT_TRUE(Object::Find("ChapterTimeReleaseNotificationPanel"));
}

TEST_F(HomeOpeningTest, AStoryTappedWhileItsPanelSlidesAwayStillOpens) {
    Visit({}, kStory);
    Drag({240, 500}, {0, -70});
    Tick(4);
    Tap("StartButton");
    EXPECT_TRUE(Arrives(SceneName::StoryScene));
}

TEST_F(HomeOpeningTest, TheSearchTabHidesTheStoryPanel) {
    Visit({}, kStory);
    ASSERT_TRUE(Object::Find("ContinueStoryPanel"));
    TapText("無料");
    Wait(1);
    EXPECT_TRUE(Object::Find("ContinueStoryPanel"));
    TapText("探す");
    Wait(1);
    EXPECT_FALSE(Object::Find("ContinueStoryPanel"));
}

// The reader has read the first chapter of a story whose chapters open over time.
TEST_F(HomeOpeningTest, TheSampleServerAnnouncesAReleasedChapterOnce) {
    const std::string reader = ReaderId();
    server_->Set("presents", 0);
    server_->ChangeUser(reader, [](Sample::User& user) {
        user.state["waits"] = {{"301", {{"chapter", 1}, {"opens", 0}}}};
    });
    SessionData::Set(HOME_RENEWAL, true);
    const auto isTold = [] { return Object::Find("ChapterTimeReleaseNotificationPanel") != nullptr; };
    Scenes::Load("MainScene");
    EXPECT_TRUE(WaitUntil(isTold));
    SessionData::Set(TAPLOG_HOME_TAB_ID, 0);
    Scenes::Load("MainScene");
    ASSERT_TRUE(WaitUntil([] { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }));
    Wait(2);
    EXPECT_FALSE(isTold());
}

TEST_F(HomeOpeningTest, AWelcomePopupClosesWhenADialogOpensAboveIt) {
    const auto isGreeting = [] { return Popup("BeginnerLoginBonusEffectPopup") != nullptr; };
    SessionData::Set(HOME_RENEWAL, true);
    Scenes::Load("MainScene");
    ASSERT_TRUE(WaitUntil(isGreeting));
    CommonPopupManager::ShowSmallPopupMessage("アプリを終了しますか？");
    ASSERT_TRUE(Sees("はじめての7日間"));
    Wait(2);
    EXPECT_FALSE(isGreeting()) << "it closes, as it would stay on top of the home unseen";
    Tap("OkButton");
    EXPECT_TRUE(Sees("アプリを終了しますか？")) << "the dialog stays open";
}

TEST_F(HomeOpeningTest, NewStoriesAreAnnouncedAfterAllOtherPopups) {
    const auto isOpen = [] { return Popup("NewStoryNoticePopup") != nullptr; };
    server_->SetFault(CairnConfig::API_GET_HOME_USER_CHECK, 200, Sample::Wire::Success({}));
    SetData(PrefsDataKey::SHOW_DATE_FAVORITE_NEW_STORY_POPUP, "2020-01-01 00:00:00");
    NewStoryNoticeInfoDto story;
    story.storyId = 201;
    EditHomeData().newStoryNoticeInfoList = {story};
    const Json::Object coupon{{"m_get_item_id", 1},
                              {"coupon_type", 1},
                              {"condition_type", "お誕生日"},
                              {"coupon_name", "100ptOFF"},
                              {"count", 1}};
    Visit({{"startup_popup_list", {Page(1, 0)}}, {"birthday_coupon_info", {coupon, coupon}}});
    for (int left = 3; left > 0; --left) {
        EXPECT_FALSE(isOpen()) << left;
        EXPECT_EQ(*PopupPanel::popupCount, 1);
        CommonPopupManager::ClosePopup();
        Wait(1);
    }
    EXPECT_TRUE(isOpen());
}

TEST_F(HomeOpeningTest, TheListOfGrantedCouponsHasNoSecondFrame) {
    GetRewardInfoDto reward;
    reward.couponName = "100ptOFF";
    reward.count = 1;
    EditUser().getRewardInfoList = {reward};
    EditUser().rewardDataCount = 1;
    Visit({{"startup_popup_list", {Page(1, 0)}}});
    ClosePage();
    ASSERT_TRUE(Sees("獲得クーポン一覧"));
    EXPECT_EQ(Popup("RewardGetPopup")->Child("Template"), nullptr);
}

TEST_F(HomeOpeningTest, TheSampleServerSendsTheCurrentTime) {
    Finish(HomeCommonDao::Using());
    EXPECT_NEAR(HomeData().nowTimeStamp, std::time(nullptr), 60);
}

TEST_F(HomeOpeningTest, SubscriptionPlansAreOfferedOnTheSecondVisit) {
    const Json::Object home{{"subscription_popup_url", "/webview/help_info.php?page=plans"}};
    Visit(home);
    EXPECT_FALSE(HasPage());
    Visit(home);
    EXPECT_TRUE(HasPage());
    ClosePage();
    Visit(home);
    EXPECT_FALSE(HasPage()) << "shown once for each reader";
}

TEST_F(HomeOpeningTest, AWebPageOpensOnlyAfterTheStoryListIsClosed) {
    const Json::Object home{{"subscription_popup_url", "/webview/help_info.php?page=plans"}};
    Visit(home);
    SeeMore::ShowAndRemember(BlockContent(storyLayoutType, "夜に読む恋").layout, Entries({101, 201}));
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG, 1);
    Open(home);
    ASSERT_TRUE(Sees("高瀬 蓮 本編"));
    Wait(2);
    EXPECT_FALSE(HasPage());
    TapIn("SeeMorePopup", "Sheet/CloseButton");
    EXPECT_TRUE(WaitUntil(HasPage));
}

TEST_F(HomeOpeningTest, AdvertisementsAppearOnTheSecondVisitAndThenEveryEightHours) {
    const auto lead = [this](int id) {
        return Json::Object{{"lead_img_path", server_->Address() + "/contents/home/banner-rain.png"},
                            {"lead_url", "https://example.org/"},
                            {"target_type", 1},
                            {"target_id", id}};
    };
    const auto visit = [&](int hour) {
        server_->SetFault(
            CairnConfig::API_GET_HOME_ADVERTISEMENT, 200,
            Sample::Wire::Success({{"now_data_timestamp", 1'800'000'000 + hour * 3600},
                                   {"ad", {{"popup_first", lead(1)}, {"popup_second", lead(2)}}}}));
        Visit({}, {{"player_type", 2}});
        return *PopupPanel::popupCount;
    };
    EXPECT_EQ(visit(0), 0) << "nothing opens on the first visit";
    EXPECT_EQ(visit(0), 2);
    Tap("LeadImg");
    TapText("はい");
    Wait(1);
    EXPECT_EQ(LastCall(CairnConfig::API_SEND_CLICK_ADVERTISEMENT).at("target_id"), 2)
        << "the second popup is on top";
    EXPECT_EQ(visit(7), 0);
    EXPECT_EQ(visit(8), 2);
}

// The server sends a present only once; later replies contain only the balance.
TEST_F(HomeOpeningTest, AMissedPresentIsShownOnTheNextVisit) {
    const auto card = [] { return Popup("LoginBonusPopup"); };
    const Json::Object today{{"get_login_count", 1}, {"bonus_type", 0}, {"display_type", 0},
                             {"add_point", 10},      {"add_heart", 0},  {"item_name", ""},
                             {"image_file_name", ""}};
    Open({{"login_bonus", {{{"login_bonus_list", {{"1", 0}}}, {"get_login_bonus_info", today}}}}});
    ASSERT_TRUE(WaitUntil([] { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }));
    ASSERT_FALSE(card());
    Visit({}, {{"free_point", 110}, {"charge_point", 0}});
    EXPECT_EQ(HiddenGain::VisibleBalance().points, 100)
        << "the header shows the old balance until the card is closed";
    Wait(4);
    ASSERT_TRUE(card());
    EXPECT_EQ(HiddenGain::VisibleBalance().points, 110);
    EXPECT_EQ(card()->Child("PointCounter/Number")->Get<Label>()->Text(), "110")
        << "stops at the new balance";
}

TEST_F(HomeOpeningTest, ARenewedSubscriptionIsAnnounced) {
    Visit({}, Months(2));
    EXPECT_EQ(*PopupPanel::popupCount, 0) << "the first number of months is only stored";
    Visit({}, Months(0));
    Visit({}, Months(2));
    EXPECT_EQ(*PopupPanel::popupCount, 0) << "a plan that was cancelled and bought again isn't a renewal";
    Visit({}, Months(3));
    EXPECT_TRUE(Sees("継続3ヶ月目"));
}

}  // namespace
