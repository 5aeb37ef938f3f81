/*
 * Drives the story detail popup against a prepared server reply and checks what the reader would
 * see, what is stored for the next scene and which calls reach the server. A test edits the reply
 * through Info(), Set() or reply_, calls Answer(), and then opens the popup, so an edit made later
 * needs another Answer() before a reload can show it. Reloads are detected by counting
 * API_STORY_DETAIL calls, where the first call comes from opening the popup.
 * PopupPanel::popupCount tells how many popups are open, including messages and landing pages. The
 * other stories of a series open in a MainChartStoryPopup above the first popup, and several tests
 * check how the two affect each other.
 */
#include <gmock/gmock.h>

#include "core/storage/prefs_custom_data.h"
#include "core/storage/session_data.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/draw/svg.h"
#include "platform/scene/clock.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/home_dao.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/texts/message.h"
#include "shell/web/web_view_popup.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "storydetail/popup/story_detail_popup.h"
#include "storydetail/series/main_chart_story_popup.h"
#include "tests/storydetail/story_detail_run.h"
#include "tests/support/catalogue.h"
#include "tests/support/new_story.h"
#include "tests/support/watched_videos.h"

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Pair;

namespace {

// One sentence repeated five times, which fills five lines of the caption label. The tests count
// these lines (three when folded, five when unfolded), so a change to the text or its length must
// keep those numbers.
constexpr char kLongCaption[] =
    "雨の夜、閉店を告げる鐘が鳴っても、彼は灯りを消さなかった。"
    "雨の夜、閉店を告げる鐘が鳴っても、彼は灯りを消さなかった。"
    "雨の夜、閉店を告げる鐘が鳴っても、彼は灯りを消さなかった。"
    "雨の夜、閉店を告げる鐘が鳴っても、彼は灯りを消さなかった。"
    "雨の夜、閉店を告げる鐘が鳴っても、彼は灯りを消さなかった。";

// Adds the steps shared by the tests below: opening the popup, preparing a waiting time, and
// finding parts of the popup by short paths.
class StoryDetailPopupTest : public StoryDetailRun {
protected:
    // Opens the popup and waits until it shows the story.
    Object* Open(int story = 101, std::optional<std::string> route = {}) {
        StoryDetail::Show(story, std::move(route));
        Object* popup = Popup("StoryDetailPopup");
        // An EXPECT, because ASSERT macros can't be used in a function that returns a value. If
        // the sheet doesn't appear, the failure is recorded and the test continues with the popup.
        EXPECT_TRUE(WaitUntil([&] { return popup->Child("Sheet")->IsShown(); }));
        Wait(1);
        return popup;
    }

    // Sets the time at which the third chapter opens.
    void SetNextChapter(const char* time) {
        // The reply carries its own current time, fixed at 12:00:00, so the argument alone decides
        // the wait: "2024-05-01 13:00:00" leaves one hour. Chapter 1013 with scenario 201013 is
        // the one that is waited for.
        Set("play_limit_info", {{"first_scenario_id", 201011},
                                {"next_release_time", time},
                                {"now_time", "2024-05-01 12:00:00"},
                                {"next_chapter_id", 1013},
                                {"chapter_name", "第3話"},
                                {"next_scenario_id", 201013},
                                {"now_chapter_no", 3},
                                {"next_chapter_story_type", 0},
                                {"all_chapter_no", 10},
                                {"play_limit_time", 3600}});
    }

    // Tries three parents in turn and returns the first match, so that tests don't depend on the
    // full layout. "StoryLabel" is looked up below the scrolled sections, then in the header's
    // information panel, and last directly in the sheet. If a name exists in two of these places,
    // the earlier one wins.
    static Object& Find(Object* popup, std::string_view path) {
        for (const char* part : {"Sheet/ScrollPanel/Sections/", "Sheet/Header/InformationPanel/", "Sheet/"})
            if (Object* found = popup->Child(part + std::string(path))) return *found;
        // Records the missing path without ending the test. The popup itself is returned because a
        // reference must refer to something, so later failures of the same test may only follow
        // from this one.
        ADD_FAILURE() << path;
        return *popup;
    }
    static std::string Text(Object* popup, std::string_view path) {
        return Find(popup, path).Get<Label>()->Text();
    }
};

TEST_F(StoryDetailPopupTest, ShowsTheStorysNamePricesAndChapters) {
    const std::filesystem::path jacket = SourceFolder() / "assets/pictures/jacket-monday.svg";
    const std::filesystem::path cover = options_.contentFolder / "contents/bridge/gstory/101/cover.png";
    // The picture must be in the content folder before the popup opens, and SavePng needs its
    // folder to exist.
    std::filesystem::create_directories(cover.parent_path());
    Svg::Render(jacket, {300, 400}).SavePng(cover);
    Answer();
    Object* popup = Open();
    WaitUntil([&] { return Find(popup, "Thumbnail").Get<Texture>()->GetPicture() != nullptr; });
    Wait(1);
    EXPECT_EQ(Text(popup, "StoryLabel"), "高瀬 蓮 本編");
    EXPECT_EQ(Text(popup, "Buttons/MainButton/Label"), "350pt で購入");
    EXPECT_EQ(Text(popup, "Buttons/ReadButton/Label"), "3話分を無料で読む");

    // Cells are named after the chapter number with four digits. Chapter 6 costs points, so a tap
    // on it opens the purchase popup instead of the story.
    Tap(Find(popup, "ChapterTab/ChapterGrid/0006"));
    ASSERT_TRUE(Popup("ExchangePopup"));
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_EXCHANGE_ITEM) == 1; }));
    EXPECT_EQ(server_->Calls(CairnConfig::API_GET_EXCHANGE_ITEM)[0].fields.at("m_exchange_item_id"), 906);
    CommonPopupManager::ClosePopup();
    // One call came from Open(), the second comes from closing the purchase.
    EXPECT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_STORY_DETAIL) == 2; }))
        << "the popup is reloaded when the purchase is closed";
}

// The limit is 56 letters: a title of 56 is shown whole, and one of 57 becomes its first 56
// letters and "...". Each letter takes three bytes in UTF-8, so the test would also notice a limit
// that counts bytes.
TEST_F(StoryDetailPopupTest, AVeryLongTitleIsShortened) {
    // A letter depends only on its position, so title(56) is exactly the beginning of title(57),
    // and the expected text can be built from it.
    const auto title = [](int letters) {
        std::string name;
        for (int i = 0; i < letters; ++i) name += i % 10 == 9 ? "雨" : "恋";
        return name;
    };
    for (const auto& [letters, shown] : {std::pair{56, title(56)}, {57, title(56) + "..."}}) {
        Info()["title_name"] = title(letters);
        Answer();
        Object* popup = Open();
        EXPECT_EQ(Text(popup, "TitleLabel"), shown);
        CommonPopupManager::ClosePopup();
        // Gives the closed popup time to disappear before the next pass looks for one with the
        // same name.
        Wait(2);
    }
}

// Parts of one story often have long names that differ only in their last letters.
TEST_F(StoryDetailPopupTest, LongNamesAreShownWhole) {
    Info()["title_name"] = "月曜の夜、閉店後の書店で待ち合わせをした二人のこと";
    Info()["gstory_name"] = "橋の上で、七年前の約束をもう一度だけ　後編";
    reply_.at("chapter_info").at("1").as_object()["chapter_name"] = "閉店を告げる鐘が鳴る前の十五分間";
    // The names must fit with either possession status. The popup is closed and opened again in
    // each pass, so the second pass doesn't measure labels left from the first.
    for (const int marks : {0, 1}) {
        Set("sw_possession_status", marks);
        Answer();
        Object* popup = Open();
        EXPECT_FALSE(Find(popup, "StoryLabel").Get<Label>()->IsTruncated());
        EXPECT_FALSE(Find(popup, "ChapterTab/ChapterGrid/0001/Label").Get<Label>()->IsTruncated());
        CommonPopupManager::ClosePopup();
        Wait(2);
    }
}

// A label holds the name, a line break and a note such as the price. The popup has to shorten the
// name itself, because a label that cuts its own text would lose the end, where the note is.
TEST_F(StoryDetailPopupTest, APriceStaysVisibleBelowALongName) {
    std::string name;
    for (int i = 0; i < 40; ++i) name += "恋";
    Json::Value& chapters = reply_.at("chapter_info");
    // These chapters cover three kinds of notes: chapter 1 is free, chapter 4 is free after a
    // video and chapter 6 costs 30 points.
    for (const char* number : {"1", "4", "6"}) chapters.at(number).as_object()["chapter_name"] = name;
    // Here the note is part of the chapter's name, after a line break. Only the part before the
    // break may be shortened.
    chapters.at("9").as_object()["chapter_name"] = name + "\n好感度あと3";
    Set("multiend_set_list", Json::Array{{{"name", name + name}, {"exchange_item_id", 1}, {"point", 50}}});
    Answer();
    Object* popup = Open();
    for (const auto& [place, note] : {std::pair{"ChapterGrid/0001", "(無料)"},
                                      {"ChapterGrid/0004", "(動画で無料)"},
                                      {"ChapterGrid/0006", "(30pt)"},
                                      {"ChapterGrid/0009", "好感度あと3"},
                                      {"MultiEndGrid/0001", "50pt"}}) {
        const auto& label = *Find(popup, fmt::format("ChapterTab/{}/Label", place)).Get<Label>();
        // For chapter 6 the label must end with "恋…", a line break and "(30pt)", so the name is
        // cut and the price is complete. IsTruncated() then confirms that the label had nothing
        // left to cut.
        EXPECT_THAT(label.Text(), EndsWith(fmt::format("恋…\n{}", note)));
        EXPECT_FALSE(label.IsTruncated());
    }
}

// The reader opens another story of the series above the first story's popup. The other story's landing page
// is shown first, and its details when the page is closed.
TEST_F(StoryDetailPopupTest, AStorysLandingPageOpensBeforeItsDetails) {
    // The page comes from the test's own server. The flag stays set for the whole test, so the
    // landing page opens for the first story and again for the second.
    Info()["lp_url"] = server_->Address() + "/webview/free_stories.php";
    Info()["lp_display_flag"] = 1;
    Set("story_chart_list", Json::Array{{{"m_gstory_id", 201}, {"caption", ""}}});
    Answer();
    Object* popup = Open();
    // The story's popup and the landing page above it. The first story's details are already
    // filled in behind the page, unlike those of the story opened later from the series.
    EXPECT_EQ(*PopupPanel::popupCount, 2);
    EXPECT_EQ(Text(popup, "StoryLabel"), "高瀬 蓮 本編");
    CommonPopupManager::ClosePopup();
    Wait(1);
    // Series rows are named with two digits, chapter cells with four. Row 01 is story 201, the
    // single entry of the list.
    Find(popup, "SeriesTab/SeriesGrid/01").Get<Button>()->Tap();
    Object& above = Object::FindFirst<MainChartStoryPopup>()->Host();
    ASSERT_TRUE(WaitUntil([&] { return above.Child("Sheet")->IsShown(); }));
    Wait(2);
    // The sheet is shown, but its name stays empty while the landing page is open. The same reply
    // answers for both stories, so the name that appears after closing the page is again "高瀬 蓮
    // 本編".
    EXPECT_EQ(Text(&above, "StoryLabel"), "");
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_EQ(Text(&above, "StoryLabel"), "高瀬 蓮 本編");
}

TEST_F(StoryDetailPopupTest, OnlyTheErrorMessageStaysOpenIfNoVideoIsAvailable) {
    WatchedVideos::Offer(std::make_unique<BrokenVideos>());
    // Replaces the reply of this call with a successful one that contains just the item's name,
    // which is enough for the popup that offers the video.
    server_->SetFault(CairnConfig::API_GET_EXCHANGE_ITEM, 200,
                      Sample::Wire::Success({{"item_name", "第4話"}}));
    Info()["lp_url"] = server_->Address() + "/webview/free_stories.php";
    Answer();
    Object* popup = Open();
    // Set after the popup was opened, so the landing page hasn't been shown so far. If the story
    // were loaded again after the error, the page would now open and raise popupCount above 1.
    Info()["lp_display_flag"] = 1;
    Answer();
    Tap(Find(popup, "ChapterTab/ChapterGrid/0004"));
    ASSERT_TRUE(Sees("第4話\n\n※視聴した日"));
    Tap("PlayRewardButton");
    ASSERT_TRUE(Sees("現在視聴できる動画がありません"));
    Wait(2);
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    EXPECT_TRUE(Sees("現在視聴できる動画がありません", 0));
}

TEST_F(StoryDetailPopupTest, AComicUnlockedByAVideoOpensAsAComic) {
    WatchedVideos::Offer();
    // The first call describes the item to unlock, the second reports the watched video. Both get
    // a successful reply, so that the chapter opens after the video.
    for (const char* path : {CairnConfig::API_GET_EXCHANGE_ITEM, CairnConfig::API_REWARD_PLAY_HISOTRY})
        server_->SetFault(path, 200, Sample::Wire::Success({{"item_name", "第4話"}}));
    // Type 2 makes chapter 4 a comic. The type has to survive the detour through the video, which
    // the check of COMIC_STORY_FLAG at the end proves.
    reply_.at("chapter_info").at("4").at("chapter_story_type") = 2;
    Info()["reward_enable_play_flag"] = 1;
    Answer();
    Tap(Find(Open(), "ChapterTab/ChapterGrid/0004"));
    Tap("PlayRewardButton");
    ASSERT_TRUE(WaitUntil([] { return SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId == 201014; }));
    EXPECT_TRUE(SessionData::Get(SessionDataKey::COMIC_STORY_FLAG));
}

TEST_F(StoryDetailPopupTest, EndingsForSaleAreListedAfterTheChapters) {
    Info()["trial_story_flag"] = 0;
    // Leaves nine chapters, an odd number, so that the last row isn't full.
    reply_.at("chapter_info").as_object().erase("10");
    Set("multiend_set_list", Json::Array{{{"name", "幸せエンド"}, {"exchange_item_id", 1}, {"point", 50}}});
    Answer();
    Object* popup = Open();
    std::vector<std::string> names;
    for (const Object* cell : Find(popup, "ChapterTab/ChapterGrid").Get<Grid>()->Cells())
        names.push_back(cell->Name());
    // Nine chapters and the two extra cells 0998 and 0999. This must be an ASSERT, as last(3) is
    // undefined for a span with fewer than three elements.
    ASSERT_EQ(names.size(), 11u);
    EXPECT_THAT(std::span(names).last(3), ElementsAre("0009", "0998", "0999"))
        << "an empty cell fills the row before it";
    EXPECT_EQ(Text(popup, "ChapterTab/MultiEndGrid/0001/Label"), "幸せエンド\n50pt");
}

TEST_F(StoryDetailPopupTest, TappingAChapterOpensIt) {
    // Set as if the popup had been opened from the home's recommendation. Starting the chapter has
    // to turn it into HOME_RECOMMEND_POPUP_STORY_START_FLAG, which is checked below.
    SessionData::Set(SessionDataKey::HOME_RECOMMEND_POPUP_OPEN_FLAG, 1);
    Answer();
    // The route given on opening is appended to the popup's own name, so the log entry becomes
    // "STORY_DETAIL_POPUP&FREE_TAB_STORY".
    Tap(Find(Open(101, "FREE_TAB_STORY"), "ChapterTab/ChapterGrid/0002"));
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId, 201012);
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).gstoryId, 101);
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::STORY_DETAIL_POPUP_FLAG), 1);
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::GSTORY_ID), 101) << "the story to return to";
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::TITLE_ID), 1) << "the title whose page shows the story";
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::HOME_RECOMMEND_POPUP_STORY_START_FLAG), 1);
    EXPECT_EQ(SessionData::Get<std::string>(SessionDataKey::EVENT_LOG_STORY_START_ROUTE),
              "STORY_DETAIL_POPUP&FREE_TAB_STORY");
    EXPECT_EQ(Scenes::Active(), "SceneConnectScene") << "the scene before the story";
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(StoryDetailPopupTest, AStoryHiddenFromTheCatalogueStillShowsItsChapters) {
    Catalogue::Hide(101);
    // Makes sure that the story is really missing from the catalogue. Otherwise the test would
    // pass without testing anything, since the chapters come from the server's reply.
    ASSERT_FALSE(MasterDao::MGstoryDao()->GetDto(101));
    Answer();
    EXPECT_TRUE(Find(Open(), "ChapterTab/ChapterGrid/0001").IsShown())
        << "other stories can still lead to it";
}

TEST_F(StoryDetailPopupTest, AButtonOpensThePageOfTheTitleThatContainsTheStory) {
    Answer();
    Find(Open(), "TitleButtons/TopButton").Get<Button>()->Tap();
    // Compared with the title in the reply, so the test stays valid if the sample story moves to
    // another title.
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::TITLE_SCENE_TITLE_ID), Info().at("title_id"));
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    EXPECT_TRUE(Arrives(SceneName::TitleScene));
}

TEST_F(StoryDetailPopupTest, AButtonOpensAWebPageAboutTheTitleThatContainsTheStory) {
    Answer();
    Find(Open(), "TitleButtons/GuideButton").Get<Button>()->Tap();
    const auto* page = Object::FindFirst<WebViewPopup>();
    // Stops here if no page has opened, because the address is read through this pointer.
    ASSERT_TRUE(page);
    EXPECT_THAT(page->Url(), HasSubstr("tid=1"));
}

TEST_F(StoryDetailPopupTest, TheMoreButtonAppearsIfThereAreMoreThanTwoComments) {
    // Two comments are the highest number without the button, three the lowest with it.
    Set("review_total_number", 2);
    Answer();
    Object* popup = Open();
    EXPECT_FALSE(Find(popup, "ReviewTab/ReviewLabel/ReviewSeeMore").IsShown());
    Set("review_total_number", 3);
    Answer();
    // Loads the changed reply into the same popup, so this also checks that the button can appear
    // after it was hidden.
    popup->Get<StoryDetailPopup>()->Redisplay(101);
    EXPECT_TRUE(WaitUntil([&] { return Find(popup, "ReviewTab/ReviewLabel/ReviewSeeMore").IsShown(); }));
}

TEST_F(StoryDetailPopupTest, IfTwoFavouriteRanksAreChosenQuicklyTheLastIsSaved) {
    Answer();
    // Keeps the first request unanswered while the second rank is chosen. Without the delay, the
    // two choices might not overlap.
    server_->Delay(CairnConfig::API_BEST_STORY_REGIST, std::chrono::milliseconds(300));
    auto* popup = Open()->Get<StoryDetailPopup>();
    popup->SelectBest(1);
    popup->SelectBest(2);
    const auto calls = [&] { return server_->Calls(CairnConfig::API_BEST_STORY_REGIST); };
    // Both choices must reach the server, in the order in which they were made, so that rank 2 is
    // the one that remains. A popup that ignored choices while a request is running would send one
    // call and fail here.
    ASSERT_TRUE(WaitUntil([&] { return calls().size() == 2; }));
    EXPECT_EQ(calls()[1].fields.at("rank"), 2);
}

TEST_F(StoryDetailPopupTest, ABoughtStoryOfTheSeriesIsNoLongerForSale) {
    // A copy, so that the price can be changed before the entry is put back with setList.
    MGstoryDto sold = *MasterDao::MGstoryDao()->GetDto(101);
    sold.exchangePoint = 300;
    MGstoryDao::Singleton().setList({std::make_shared<MGstoryDto>(sold)});
    // The order of this list decides the rows: story 201, which is opened, is row 01, and story
    // 101, which is bought, is row 02.
    Set("story_chart_list",
        Json::Array{{{"m_gstory_id", 201}, {"caption", ""}}, {{"m_gstory_id", 101}, {"caption", ""}}});
    Answer();
    Object* popup = Open(201);
    // The reference is used again after the purchase, so the test expects the row to hide its
    // button and not to be built anew.
    const Object& offer = Find(popup, "SeriesTab/SeriesGrid/02/ExchangeButton");
    EXPECT_TRUE(offer.IsShown());
    offer.Get<Button>()->Tap();
    Catalogue::Hide(201);  // a reply may hide the story while the reader buys the other story
    AddOwnedStory(101);
    EXPECT_FALSE(offer.IsShown());
    CommonPopupManager::ClosePopup();
    EXPECT_EQ(Text(popup, "SeriesTab/SeriesGrid/01/Selected/Label"), "閲覧中")
        << "still marked as the open story";
    // Row 01 is the story already open, so it has no arrow. Row 02 leads to another story and
    // keeps its arrow after the purchase.
    for (const auto& [row, leadsOn] : {std::pair("01", false), {"02", true}})
        EXPECT_EQ(Find(popup, fmt::format("SeriesTab/SeriesGrid/{}/Arrow", row)).IsShown(), leadsOn);

    Find(popup, "SeriesTab/SeriesGrid/02").Get<Button>()->Tap();
    auto* above = Object::FindFirst<MainChartStoryPopup>();
    ASSERT_TRUE(WaitUntil([&] { return above->Host().Child("Sheet")->IsShown(); }));
    std::map<int, int> marks;
    // The map keeps the last mark for each story. A notification for a wrong story would add a
    // second entry and fail the comparison below.
    readerEvents->bookmarkChanged.Add([&marks](int story, int mark) { marks[story] = mark; });
    above->OnFavoriteEvent();
    // The label changes to "外す" (remove) once the story is marked. Closing before that could lose
    // the mark that the listeners should get.
    ASSERT_TRUE(WaitUntil([&] { return Text(&above->Host(), "FavoriteButton/Label") == "外す"; }));
    above->OnCloseButton();
    EXPECT_THAT(marks, ElementsAre(Pair(101, 1))) << "screens that show the story are notified";
}

TEST_F(StoryDetailPopupTest, TheSeriesTabShowsTheDetailsOfEachStory) {
    // Both entries are copied and changed: the open story gets a waiting time and a discount of
    // 30, the other one is of the type read on a web page.
    MGstoryDto open = *MasterDao::MGstoryDao()->GetDto(201), onAPage = *MasterDao::MGstoryDao()->GetDto(101);
    open.playLimitStoryFlag = 1;
    open.lcDiscountRate = 30;
    onAPage.storyType = MGstoryDao::TYPE_WEB;
    MGstoryDao::Singleton().setList(
        {std::make_shared<MGstoryDto>(open), std::make_shared<MGstoryDto>(onAPage)});
    Info()["caption"] = kLongCaption;
    Set("story_chart_list",
        Json::Array{{{"m_gstory_id", 201}, {"caption", ""}}, {{"m_gstory_id", 101}, {"caption", ""}}});
    Answer();
    Object* popup = Open(201);
    EXPECT_EQ(Text(popup, "SeriesTab/SeriesGrid/01/Selected/Label"), "閲覧中");
    EXPECT_EQ(Text(popup, "SeriesTab/SeriesGrid/01/Remaining"), Message::SwoonpickSaleText);
    EXPECT_EQ(Find(popup, "Marks/SwSaleBalloon").Position().x, 0) << "no other mark is before it";
    popup->Get<StoryDetailPopup>()->MoveScrollStoryChart();
    Wait(1);

    Find(popup, "SeriesTab/SeriesGrid/02").Get<Button>()->Tap();
    Object& above = Object::FindFirst<MainChartStoryPopup>()->Host();
    ASSERT_TRUE(WaitUntil([&] { return above.Child("Sheet")->IsShown(); }));
    Wait(1);
    // This popup shows all five lines at once, whereas StoryDetailPopup folds the same caption to
    // three.
    EXPECT_EQ(Find(&above, "CaptionPanel/Label").Get<Label>()->LineCount(), 5);
    EXPECT_TRUE(Find(&above, "ReviewPanel").IsShown());
}

TEST_F(StoryDetailPopupTest, AStoryBoughtInABundleIsNoLongerForSale) {
    Answer();
    Object* popup = Open();
    const auto asked = [this] { return CountCalls(CairnConfig::API_STORY_DETAIL); };
    // This message lies on top of the story's popup, as after a purchase, and holds back the
    // reload.
    CommonPopupManager::ShowSmallPopupMessage("購入が完了しました");
    AddOwnedStory(101);
    // The new state must be in the reply before the message is closed, because closing it triggers
    // the reload that reads it.
    Info()["story_ex_comp_flag"] = 1;
    Answer();
    Wait(1);
    EXPECT_EQ(asked(), 1u) << "reloads only when the popup on top is closed";
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(WaitUntil([&] { return asked() == 2; }));
    Wait(1);
    // The button must not offer a purchase in any wording, so the test looks for "購入" (buy) and
    // not for one exact text.
    EXPECT_EQ(Text(popup, "Buttons/MainButton/Label").find("購入"), std::string::npos);
}

// Two popups are open, as a story can be opened from a list or a coupon over the popup of another story.
TEST_F(StoryDetailPopupTest, BuyingAStoryFromTheSeriesTabReloadsThePopup) {
    Set("story_chart_list",
        Json::Array{{{"m_gstory_id", 201}, {"caption", ""}}, {{"m_gstory_id", 101}, {"caption", ""}}});
    Answer();
    Open(101);
    StoryDetail::Show(201);
    // The popup opened last, which shows story 201, is the last in this list. Popup() finds by
    // name and couldn't tell the two apart.
    const std::vector<StoryDetailPopup*> popups = Root()->All<StoryDetailPopup>();
    ASSERT_EQ(popups.size(), 2u);
    Object& front = popups.back()->Host();
    ASSERT_TRUE(WaitUntil([&] { return front.Child("Sheet")->IsShown(); }));
    Find(&front, "SeriesTab/SeriesGrid/02").Get<Button>()->Tap();
    auto* above = Object::FindFirst<MainChartStoryPopup>();
    ASSERT_TRUE(WaitUntil([&] { return above->Host().Child("Sheet")->IsShown(); }));

    // The purchase is written into the reader's data directly, and Redisplay lets the upper popup
    // load its story again as a bought one.
    EditUser().purchaseGstoryList.Add(101);
    above->Redisplay(101);
    ASSERT_TRUE(WaitUntil([&] { return above->Host().Child("Sheet")->IsShown(); }));
    const auto asked = [&] { return server_->Calls(CairnConfig::API_STORY_DETAIL); };
    // Counted after Redisplay has finished, as that made a call of its own. What is added later
    // comes from closing the popup.
    const std::size_t before = asked().size();
    above->OnCloseButton();
    ASSERT_TRUE(WaitUntil([&] { return asked().size() > before; }));
    // The last call must ask for 201, the story of the popup directly below, and not for 101,
    // which was bought and is also open further back.
    EXPECT_EQ(asked().back().fields.at("gstory_id"), 201);
}

TEST_F(StoryDetailPopupTest, WithoutAReleaseTimeTheNextChapterCanBeReadNow) {
    SetNextChapter("");
    Answer();
    // With nothing to wait for, the label says that the chapter can be read at once.
    // RestartingAStoryRequiresConfirmation shows the same label with a countdown.
    EXPECT_THAT(Text(Open(), "RemainingLabel"), HasSubstr("今スグ読めます！"));
}

TEST_F(StoryDetailPopupTest, RestartingAStoryRequiresConfirmation) {
    SetNextChapter("2024-05-01 13:00:00");
    Answer();
    Object* popup = Open();
    // From 12:00:00 to 13:00:00 is one hour, and a little of it has passed since opening. The last
    // digit is left out, so 00:59:50 to 00:59:59 are accepted.
    EXPECT_THAT(Text(popup, "RemainingLabel"), HasSubstr("あと00:59:5"));
    Tap(Find(popup, "ChapterTab/ChapterGrid/0001"));
    // The right button declines. The wait after it gives a story that starts by mistake time to
    // show up in STORY_VISIT.
    Tap("RightButton");
    Wait(2);
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId, 0);
    Tap(Find(popup, "ChapterTab/ChapterGrid/0001"));
    Tap("LeftButton");
    EXPECT_TRUE(WaitUntil([] { return SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId == 201011; }));
    // Exactly one call, so declining sent nothing to the server and confirming reset the story's
    // waiting time once.
    ASSERT_EQ(CountCalls(CairnConfig::API_TIME_RELASE_CLEAR), 1u);
    EXPECT_EQ(server_->Calls(CairnConfig::API_TIME_RELASE_CLEAR)[0].fields.at("gstory_id"), 101);
}

TEST_F(StoryDetailPopupTest, IfAStoryFailsToLoadAMessageReplacesThePopup) {
    Remove("gstory_info");
    Answer();
    // Open() can't be used here, as it expects the sheet to appear, and without gstory_info the
    // story can't be shown.
    StoryDetail::Show(101);
    ASSERT_TRUE(WaitUntil([] { return Popup("MessageSmallPopup") != nullptr; }));
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "only the message is open";
    Tap("CenterButton");
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(StoryDetailPopupTest, IfAStoryFailsToLoadOtherDialogsStayOpen) {
    Remove("gstory_info");
    Answer();
    StoryDetail::Show(101);
    // Opened while the story is still loading, so the failure arrives when another dialog is on
    // top. The Ref is checked later to see whether that dialog still exists.
    const Ref<Object> question = CommonPopupManager::ShowSmallPopupMessage("アプリを終了しますか？");
    ASSERT_TRUE(WaitUntil([&] { return !server_->Calls(CairnConfig::API_STORY_DETAIL).empty(); }));
    Wait(2);
    ASSERT_TRUE(question);
    // With the question gone, the failed popup may be replaced by its message, which leaves one
    // popup.
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(WaitUntil([] { return !Popup("StoryDetailPopup") && *PopupPanel::popupCount == 1; }))
        << "only the message is open";
}

TEST_F(StoryDetailPopupTest, ClosingThePopupWhileItSwitchesStoriesCancelsTheLoading) {
    Answer();
    Open();
    Tap("NextButton");
    Tap("CloseButton");
    Wait(1);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    // The single call is from Open(). The close came before the next story was requested, so no
    // second call may follow.
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_DETAIL), 1u);
}

// Up to 16 chapters are shown without folding. With 17, the grid still shows 16 and a button
// reveals the last one.
TEST_F(StoryDetailPopupTest, ALongListOfChaptersIsFolded) {
    Json::Object& chapters = reply_.at("chapter_info").as_object();
    // Adds six copies of the first chapter to the ten in the reply, which gives exactly 16. The
    // variable refers to the reply itself, so chapter 17 can be added through it later.
    for (int i = 11; i <= 16; ++i) chapters[std::to_string(i)] = chapters["1"];
    // Counts the visible cells, since folded chapters remain in the grid but are hidden.
    const auto shown = [](Object* popup) {
        return std::ranges::count_if(Find(popup, "ChapterTab/ChapterGrid").Children(), &Object::IsShown);
    };
    Answer();
    Object* popup = Open();
    EXPECT_FALSE(Find(popup, "ChapterTab/Accordion").IsShown());
    EXPECT_EQ(shown(popup), 16);
    chapters["17"] = chapters["1"];
    Answer();
    // Moving to the next story loads the longer list into the popup that is already open.
    Tap("NextButton");
    Wait(1);
    ASSERT_TRUE(WaitUntil([&] { return Find(popup, "ChapterTab/Accordion").IsShown(); }));
    EXPECT_EQ(shown(popup), 16);
    Find(popup, "ChapterTab/Accordion").Get<Button>()->Tap();
    EXPECT_EQ(shown(popup), 17);
    Wait(1);
}

TEST_F(StoryDetailPopupTest, TheFavouriteMarkShowsTheServersReply) {
    Answer();
    Object* popup = Open();
    std::map<int, int> marks;
    // Collects the notifications for all stories, keeping the last mark of each, so a mark
    // reported for the wrong story would be seen.
    readerEvents->bookmarkChanged.Add([&marks](int story, int mark) { marks[story] = mark; });
    Tap("FavoriteButton");
    EXPECT_TRUE(WaitUntil([&] { return Text(popup, "FavoriteButton/Label") == "外す"; }));
    EXPECT_TRUE(homeNotices->BookshelfNewFlag) << "the bookshelf's badge is shown";
    Tap("FavoriteButton");
    // The popup is reloaded before the reply to the tap, and appears after it.
    server_->Delay(CairnConfig::API_STORY_DETAIL, std::chrono::milliseconds(300));
    // Switches to story 201 while the tap on story 101 is still waiting for its reply. That reply
    // must be booked to 101 with mark 0, and 201 must not appear in the map.
    popup->Get<StoryDetailPopup>()->Redisplay(201);
    ASSERT_TRUE(WaitUntil([&] { return popup->Child("Sheet")->IsShown(); }));
    Wait(1);
    Tap("CloseButton");
    EXPECT_THAT(marks, ElementsAre(Pair(101, 0)));
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(StoryDetailPopupTest, ALongCaptionCanBeUnfolded) {
    Info()["caption"] = kLongCaption;
    Answer();
    Object* popup = Open();
    const auto& label = *Find(popup, "CaptionPanel/Label").Get<Label>();
    // Reads the position anew on each call. The y axis points up, so a smaller value means further
    // down.
    const auto chapters = [&] { return Find(popup, "ChapterTab").Position().y; };
    const float folded = chapters();
    EXPECT_EQ(label.LineCount(), 3);
    Tap(Find(popup, "CaptionPanel/MoreButton"));
    EXPECT_EQ(label.LineCount(), 5);
    EXPECT_LT(chapters(), folded) << "the sections below move down";
    Tap(Find(popup, "CaptionPanel/MoreButton"));
    EXPECT_FLOAT_EQ(chapters(), folded);
}

TEST_F(StoryDetailPopupTest, AnUnfoldedCaptionStaysOpenWhenASaleEnds) {
    Info()["caption"] = kLongCaption;
    Info()["sale_before_point"] = 500;
    Answer();
    // The sale ends one hour after this point. The countdown must be set before the popup opens.
    EditHomeData().timeSaleCountdown = Countdown(std::chrono::hours(1));
    Object* popup = Open();
    Tap(Find(popup, "CaptionPanel/MoreButton"));
    // One hour and two seconds, just past the end of the sale. The popup then loads itself again,
    // which must not fold the caption.
    Clock::Advance(3602);
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_STORY_DETAIL) == 2; }));
    Wait(1);
    EXPECT_EQ(Find(popup, "CaptionPanel/Label").Get<Label>()->LineCount(), 5);
}

TEST_F(StoryDetailPopupTest, ADoubleTapOnNextMovesOnlyOneStoryForward) {
    Answer();
    const Object* popup = Open();
    Tap("NextButton");
    Tap("NextButton");  // ignored, as the next story is already loading
    Wait(1);
    ASSERT_TRUE(WaitUntil([&] { return popup->Child("Sheet")->IsShown(); }));
    // One call from opening and one from the first tap.
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_DETAIL), 2u);
}

TEST_F(StoryDetailPopupTest, OpenedStoriesAreStoredForRecommendations) {
    // Story 101 is stored first and 5 second. Opening 101 moves it to the end instead of adding it
    // twice, so {101, 5} becomes {5, 101}.
    PrefsCustomData::Set("RECCOMEND_DATA", 101);
    PrefsCustomData::Set("RECCOMEND_DATA", 5);
    Answer();
    Open();
    EXPECT_THAT(PrefsCustomData::Get("RECCOMEND_DATA"), ElementsAre(5, 101));
    EXPECT_THAT(PrefsCustomData::Get("RECCOMEND_NOT_BUY_DATA"), ElementsAre(101));
}

}  // namespace
