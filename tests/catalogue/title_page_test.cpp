/*
 * Drives the title page with taps, swipes and drags and reads back what it shows: the open tab,
 * the story names, pictures and popups. Open loads the page and waits until a tab has content, and
 * the other helpers then start from that visible tab. Some tests first change what the page is
 * built from: session data left by a story, the user's data, or the catalogue and banner tables.
 * The banner order is tested at the end without a page.
 */
#include <gmock/gmock.h>

#include "bonuses/campaigns/box/campaign_panel.h"
#include "catalogue/title/title_announce_container.h"
#include "catalogue/title/title_scene_controller.h"
#include "interfaces/catalogue.h"
#include "interfaces/search.h"
#include "platform/at_start.h"
#include "platform/movie/film_screen.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/carousel.h"
#include "sample/server/calls/gift_box.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "tests/support/catalogue.h"
#include "tests/support/new_story.h"
#include "tests/support/story_run.h"

using testing::ElementsAre;
using testing::IsEmpty;
using namespace SessionDataKey;
using namespace std::literals;

namespace {

class TitlePageTest : public StoryRun {
protected:
    // If the page is already open, its scene is active before the reload begins. The scene in
    // between must be seen first, or Arrive would accept the old page. In place, {2} asks for the
    // main stories and {3} for the spin-offs.
    void Open(int title = kTitle, Titles::PageSection place = {}) {
        const bool isThere = Scenes::Active() == "TitleScene";
        Titles::OpenPage(title, place);
        ASSERT_TRUE(!isThere || Arrives(SceneName::SceneConnectScene));
        Arrive();
    }
    void Arrive() {
        ASSERT_TRUE(Arrives(SceneName::TitleScene));
        // The scene can be active before its tabs are filled, and the helpers below need a filled
        // tab.
        ASSERT_TRUE(WaitUntil([] { return Shown() != ""; }));
        Wait(1);
    }
    // The name of the object with the visible tab.
    static std::string Shown() {
        // Gives an empty name while the container is missing or no active tab has children. Arrive
        // calls this repeatedly and relies on that answer during loading.
        const Object* slide = Object::Find("SlideContainer");
        if (!slide) return "";
        for (const Object* page : slide->Children())
            if (page->IsActive() && page->ChildCount() > 0) return page->Name();
        return "";
    }
    // Needs a visible tab, so call it only after Open or Arrive. The tab is looked up on each
    // call, so the result follows a change of tab.
    static Object& Page() { return *Object::Find("SlideContainer")->Child(Shown()); }
    // Gives the names in the order of the table's cells, so tests can check sorting as well as
    // filtering. The visible tab must have a StoryGrid.
    static std::vector<std::string> Stories() {
        std::vector<std::string> names;
        for (const Object* row : Page().Child("StoryGrid")->Get<Table>()->Cells())
            names.push_back(row->Child("Story")->Get<Label>()->Text());
        return names;
    }
    static Object& Star() { return *Object::Find("Head")->Child("Tabs/FavoriteButton"); }
    static void TapOnPage(std::string_view path) {
        Tap(*Page().Child(path));
        Wait(1);
    }
    // A negative way moves to the next tab and a positive one moves back. A way of 200 is enough
    // to change the tab, but 60 is not.
    static void Swipe(float way) {
        Drag({240, 200}, {way, 0});
        Wait(1);
    }
    static bool IsReady(const Object& picture) {
        return WaitUntil([&] { return picture.Get<Texture>()->GetPicture() != nullptr; });
    }
};

TEST_F(TitlePageTest, SwipesSwitchTabs) {
    Open();
    EXPECT_EQ(Shown(), "TopContainer");
    ASSERT_TRUE(IsReady(*Page().Child("DetailGrid")->Child(std::size_t{0})->Child("Texture")));
    Wait(1);
    Swipe(-200);
    EXPECT_EQ(Shown(), "MainContainer");
    ASSERT_TRUE(IsReady(*Object::Find("Strip")->Child("000/Texture")));
    Wait(1);
    Swipe(-200);
    EXPECT_EQ(Shown(), "SubContainer");
    Wait(1);
    Swipe(-200);
    EXPECT_EQ(Shown(), "SubContainer") << "the last tab stays open";
    Swipe(60);
    EXPECT_EQ(Shown(), "SubContainer") << "a short swipe is ignored";
    Swipe(200);
    EXPECT_EQ(Shown(), "MainContainer");
}

TEST_F(TitlePageTest, AnEmptySpinOffTabCannotBeOpened) {
    Open(2, {3});
    EXPECT_EQ(Shown(), "TopContainer") << "the empty tab isn't opened";
    Swipe(-200);
    // On a title with spin-offs the second swipe would reach SubContainer. Here it has to stay on
    // the main stories.
    Swipe(-200);
    EXPECT_EQ(Shown(), "MainContainer");
    Tap("SubTab");
    Wait(1);
    EXPECT_EQ(Shown(), "MainContainer");
}

// The end of a sale reloads the catalogue while a page is open. The new catalogue may not have the title.
TEST_F(TitlePageTest, ATitleRemovedFromTheCatalogueShowsNoStories) {
    Open(kTitle, {3});
    Catalogue::Load({{"m_title", Json::Array()}});
    // The page was built from the old catalogue. This tap makes it list the stories again, now
    // from the empty table.
    TapOnPage("Filter/Tabs/All");
    EXPECT_THAT(Stories(), IsEmpty());
    Tap("MainTab");
    EXPECT_TRUE(Sees("通信エラー"));
}

TEST_F(TitlePageTest, TheFavouriteStarIsStillSetOnTheNextVisit) {
    Open();
    const auto star = [] { return Star().Child("Icon")->Get<Sprite>()->PictureName(); };
    EXPECT_EQ(star(), "icon_star_off");
    Tap(Star());
    ASSERT_TRUE(WaitUntil([&] { return star() == "icon_star_on"; }));
    // Loads the page anew, so the star must come from stored data and not from the icon changed by
    // the tap.
    Open();
    EXPECT_EQ(star(), "icon_star_on");
}

TEST_F(TitlePageTest, ListsTheStoriesOfEachCharacter) {
    Open(kTitle, {2});
    EXPECT_THAT(Stories(), ElementsAre("八時の鐘", "高瀬 蓮 本編"))
        << "the prologue belongs to all characters";
    for (const Object* row : Page().Child("StoryGrid")->Get<Table>()->Cells())
        EXPECT_EQ(row->Child("CaptionLabel")->Get<Label>()->Text(), "") << "the label is only used for sales";
    TapOnPage("Chara/RightButton");
    Wait(1);
    EXPECT_THAT(Stories(), ElementsAre("八時の鐘", "三田村 千景 本編"));
    // Marking a character as a favourite must not move it in the ring. The next step to the right
    // still leads to the character without stories, and the drag back finds this one again.
    TapOnPage("Chara/FavoriteButton");
    TapOnPage("Chara/RightButton");
    Wait(1);
    EXPECT_THAT(Stories(), IsEmpty()) << "this character has no stories yet";
    EXPECT_TRUE(Page().Child("ExistStoryLabel")->IsShown());
    Drag(PlaceOf(*Object::Find("Strip")), {140, 0});
    Wait(2);
    EXPECT_EQ(Page().Child("Chara/NameLabel")->Get<Label>()->Text(), "三田村 千景");
    EXPECT_EQ(Shown(), "MainContainer") << "the drag turns the ring of characters and doesn't change the tab";
}

TEST_F(TitlePageTest, StoriesCanBeFilteredAndShownInReverseOrder) {
    Open(kTitle, {3});
    const auto turned =
        ElementsAre("閉店後のふたり", "赤鉛筆の話", "蓮からのメッセージ", "雨の火曜日", "柏木さんの帽子");
    EXPECT_THAT(Stories(), ElementsAre("柏木さんの帽子", "雨の火曜日", "蓮からのメッセージ", "赤鉛筆の話",
                                       "閉店後のふたり"));
    TapOnPage("Filter/SortButton");
    EXPECT_THAT(Stories(), turned);
    Open();
    Tap("SubTab");
    Wait(1);
    EXPECT_THAT(Stories(), turned) << "the order is stored";
    TapOnPage("TagContainer/1");  // the tag for rain
    TapOnPage("TagContainer/2");  // the tag for short stories
    EXPECT_THAT(Stories(), ElementsAre("雨の火曜日"));
    // A second tap takes the rain tag away again. The tag for short stories stays on during the
    // text searches below.
    TapOnPage("TagContainer/1");
    auto* words = Page().First<InputField>();
    words->SetText("帽子");
    words->changed.Fire();
    Wait(1);
    EXPECT_THAT(Stories(), ElementsAre("柏木さんの帽子"));
    // The name of the hat story doesn't contain this word, so the match must come from something
    // other than the name.
    words->SetText("#笑");
    words->changed.Fire();
    EXPECT_THAT(Stories(), ElementsAre("柏木さんの帽子"));
    TapOnPage("Filter/Tabs/Purchase");
    EXPECT_THAT(Stories(), IsEmpty());
}

TEST_F(TitlePageTest, OnlyMainStoriesAreNumbered) {
    MGstoryDto story = *MGstoryDao::Singleton().GetDto(kHat);
    // The spin-off gets a number too. Its label must stay hidden because of the kind of story, not
    // because the number is missing.
    story.number = 1;
    MGstoryDao::Singleton().setList({std::make_shared<MGstoryDto>(story)});
    Open(kTitle, {2});
    // Row 000 is the prologue, so the first numbered main story is in row 001.
    EXPECT_TRUE(Page().Child("StoryGrid/001/Number")->IsShown());
    Open(kTitle, {3});
    EXPECT_FALSE(Page().Child("StoryGrid/000/Number")->IsShown());
}

TEST_F(TitlePageTest, ThePageReopensOnTheSameTabAfterAStory) {
    Open(kTitle, {3});
    TapOnPage("StoryGrid/001/ReadAloneButton");
    EXPECT_EQ(SessionData::Get<int>(STORY_DETAIL_POPUP_FLAG), 1);
    const int story = SessionData::Get<int>(GSTORY_ID);
    // No tab is asked for here. The page finds it through the story that the tap above left in the
    // session data.
    Open();
    EXPECT_EQ(Shown(), "SubContainer") << story;
}

TEST_F(TitlePageTest, AfterReadingThePageShowsTheTitleAndCharacterOfTheStory) {
    // These three values stand for a return from a story. With the flag set, the story's title
    // wins over title 2, which Open asks for below.
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(TITLE_ID, kTitle);
    SessionData::Set(GSTORY_ID, kLetters);
    Open(2);
    EXPECT_EQ(TitleSceneController::TitleId(), kTitle) << "the page of the story's title";
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    EXPECT_EQ(Shown(), "MainContainer");
    EXPECT_EQ(Page().Child("Chara/NameLabel")->Get<Label>()->Text(), "三田村 千景");
    // If this value stayed, later visits would jump to the same character again.
    EXPECT_EQ(SessionData::Get<int>(TITLE_SCENE_SELECT_CHARA), 0) << "the character is preselected only once";
}

TEST_F(TitlePageTest, ThePageOfAnotherTitleOpensOnItsFirstTab) {
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(TITLE_ID, kTitle);
    SessionData::Set(GSTORY_ID, 101);
    // The story left in the session data would open its own tab, but a tab that is asked for comes
    // first.
    Titles::SetNextPage(kTitle, {Titles::kMainStoriesTab});
    Go(SceneName::TitleScene);
    Arrive();
    EXPECT_EQ(Shown(), "MainContainer");
    // Only the title is set this time. Neither the tab asked for above nor the story read before
    // may carry over to title 2.
    SessionData::Set(TITLE_SCENE_TITLE_ID, 2);
    Go(SceneName::TitleScene);
    // The title page is already open, so the scene in between has to be seen before Arrive, as in
    // Open.
    ASSERT_TRUE(Arrives(SceneName::SceneConnectScene));
    Arrive();
    EXPECT_EQ(Shown(), "TopContainer");
}

TEST_F(TitlePageTest, ABoughtStoryIsNoLongerForSaleInTheList) {
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(TITLE_ID, kTitle);
    SessionData::Set(GSTORY_ID, kHat);
    Open();
    // Looks the button up each time, so the check also works if the list builds new rows.
    const auto isForSale = [] { return Page().Child("StoryGrid/000/ExchangeButton")->IsShown(); };
    ASSERT_TRUE(isForSale());
    // The story becomes owned while its popup is still open. The list behind it has to change once
    // the popup is closed, without a new visit to the page.
    AddOwnedStory(kHat);
    CommonPopupManager::ClosePopup();
    Wait(2);
    EXPECT_FALSE(isForSale());
}

TEST_F(TitlePageTest, AStoryReceivedAsAPresentCanBeReadFromTheList) {
    AtStart::Run();
    server_->ChangeUser(ReaderId(), [](Sample::User& user) {
        Sample::PutIntoGiftBox(user, Dates::Now(), {.name = "第一幕 雪の契約", .storyId = kSoldWhole});
    });
    Open(2, {2});
    // This reference is used again after the present is received, so the page must update the row
    // in place. A rebuilt list would leave it pointing to a deleted object.
    const Object& row = *Page().Child("StoryGrid/000");
    EXPECT_TRUE(row.Child("ExchangeButton")->IsShown());
    ScrollView& page = *TitleSceneController::Singleton()->scrollView;
    page.MoveTo(40);
    CampaignPanel::ShowGifts();
    TapText("受け取る");
    ASSERT_TRUE(Sees("受取りが完了しました"));
    EXPECT_EQ(row.Child("ReadAloneButton/Label")->Get<Label>()->Text(), Message::Read);
    EXPECT_FALSE(row.Child("ExchangeButton")->IsShown());
    // The place in the list is kept. A page that was loaded again would not still be at the 40 set
    // above.
    EXPECT_EQ(page.Offset(), 40);
}

TEST_F(TitlePageTest, AfterAFilmThePageOpensAgain) {
    Open();
    Tap(*Page().Child("DetailGrid")->Child(std::size_t{0}));
    ASSERT_TRUE(Arrives(SceneName::MovieScene));
    // The film object may not exist yet when the scene arrives, so it is looked up on each try. A
    // position above 0.5 shows that the film is really running.
    ASSERT_TRUE(WaitUntil([] {
        const auto* film = Object::FindFirst<Film>();
        return film && film->Position() > 0.5;
    }));
    Tap(Vec2(200, 200));
    Arrive();
    EXPECT_EQ(Shown(), "TopContainer");
}

TEST_F(TitlePageTest, PicturesAndCharacterCardsOpenInAPopup) {
    Open();
    Tap(*Page().Child("DetailGrid")->Child(std::size_t{2}));  // the second of three pictures
    const Object* pictures = Object::Find("ImgContainer");
    ASSERT_TRUE(pictures);
    // Each picture takes 480 in width and the row moves to the left. The second picture is
    // therefore at -480, and the third at -960 after the drag.
    EXPECT_EQ(pictures->Position().x, -480);
    ASSERT_TRUE(IsReady(*pictures->Child(1)->Child("Texture")));
    Wait(1);
    Drag({300, 400}, {-150, 0});
    Wait(1);
    EXPECT_EQ(pictures->Position().x, -960);
    // The character card uses the same object name, ImgContainer. The pictures must be closed
    // first, or the search below could find them instead of the card.
    Tap(*pictures->Parent()->Parent()->Child("CloseButton"));
    Tap("MainTab");
    TapOnPage("Chara/IntroductionButton");
    const Object* card = Object::Find("ImgContainer");
    ASSERT_TRUE(card);
    ASSERT_TRUE(IsReady(*card->Child("Img2")));
    Tap(*card);
    Wait(1);
    // The tap turns the card over, which is half a turn around the vertical axis.
    EXPECT_EQ(card->Rotation().y, 180);
}

TEST_F(TitlePageTest, ATutorialExplainsTheFavouriteStarOnce) {
    // Removes the record that the tutorial was seen, so that the page shows it again.
    std::erase_if(EditUser().tutorialList,
                  [](const UTutorialDto& seen) { return seen.tutorialId == TitleSceneRegistTitle; });
    Open();
    ASSERT_TRUE(Sees("お気に入り登録ができます"));
    Wait(1.2f);
    Tap(Vec2(240, 300));
    ASSERT_TRUE(Sees("「本棚」を確認してね")) << "the second step explains the bookshelf";
    Wait(1.2f);
    Tap(Vec2(240, 300));
    // Both steps are tapped away before the test looks for the call that registers the tutorial.
    EXPECT_TRUE(WaitUntil([&] { return !server_->Calls(CairnConfig::API_TUTORIAL_REGIST).empty(); }));
}

TEST_F(TitlePageTest, ATutorialExplainsTheTagsWhenTheyAreVisible) {
    std::erase_if(EditUser().tutorialList,
                  [](const UTutorialDto& seen) { return seen.tutorialId == TitleSceneSpinOff; });
    constexpr int kWithoutTags = 4;
    Open(kWithoutTags);
    Tap("SubTab");
    EXPECT_FALSE(Sees("今のアナタの気分は？", 3)) << "the title has no tags";
    Open();
    CommonPopupManager::ShowSmallPopupMessage("先に");
    // Calls the button directly, since the popup lies over the page.
    Object::Find("SubTab")->Get<Button>()->Tap();  // shows the tab, as if the page had opened on it
    EXPECT_FALSE(Sees("今のアナタの気分は？", 3)) << "it waits until the popup is closed";
    CommonPopupManager::ClosePopup();
    // Nothing is tapped after the popup closes, so the waiting tutorial has to appear by itself.
    EXPECT_TRUE(Sees("今のアナタの気分は？"));
}

TEST_F(TitlePageTest, ABannerForAllTitlesOpensTheTitleList) {
    const Json::Array banners{
        {{"img", "a"}, {"type", 1}, {"data", "TitleListScene"}, {"tflg", 0}, {"tid", kTitle}}};
    MasterDao::CheckCommonMasterData({{"common_master_data", {{"m_title_announce_banner_list", banners}}}});
    // With this value the search page would open on the search tab, so the check below shows that
    // the banner itself chooses the title list.
    SessionData::Set(SEARCHTOP_TAB, SearchTop::DefaultTab::search);  // the search tab that was open last
    Open();
    Object::FindFirst<TitleAnnounceContainer>()->Host().First<Carousel>()->Host().First<Button>()->Tap();
    ASSERT_TRUE(Arrives(SceneName::SearchTop));
    EXPECT_TRUE(WaitUntil([] { return Object::Find("Titles") && Object::Find("Titles")->IsActive(); }));
}

TEST_F(TitlePageTest, TapsOnInvalidBannersAreNotReportedToTheServer) {
    for (const char* story : {"x", "101"}) {
        const Json::Array banners{{{"img", "a"}, {"type", 4}, {"data", story}, {"tflg", 0}, {"tid", kTitle}}};
        MasterDao::CheckCommonMasterData(
            {{"common_master_data", {{"m_title_announce_banner_list", banners}}}});
        Open();
        // Counted after the page has opened, so that only calls made after the tap can raise the
        // number. The total also contains calls from the round before.
        const std::size_t reports = CountCalls(CairnConfig::API_LOG_CALL);
        // Compares the text itself. Without the suffix, two pointers would be compared.
        const bool isRead = story == "101"sv;
        Object::FindFirst<TitleAnnounceContainer>()->Host().First<Carousel>()->Host().First<Button>()->Tap();
        Wait(1);
        EXPECT_EQ(Popup("StoryDetailPopup") != nullptr, isRead);
        EXPECT_EQ(CountCalls(CairnConfig::API_LOG_CALL) > reports, isRead);
    }
}

using Banner = MTitleAnnounceBannerDto;

TEST(TitleBanners, TheTutorialBannerMovesToTheStartOrToTheEnd) {
    const auto make = [](int id, bool isTutorial) {
        Banner banner;
        // The title id only serves as a label here, to recognise the banner after sorting.
        banner.titleId = id;
        banner.tutorialId = isTutorial ? 1 : 0;
        return std::make_shared<const Banner>(banner);
    };
    const auto sorted = [](TitleAnnounceContainer::Banners banners, bool isFirst) {
        std::vector<int> ids;
        for (const auto& banner : TitleAnnounceContainer::BannerSort(std::move(banners), isFirst))
            ids.push_back(banner->titleId);
        return ids;
    };
    const TitleAnnounceContainer::Banners three{make(1, false), make(2, true), make(3, false)};
    // Banner 2 is the one for the tutorial. It moves to the front here and to the end below, while
    // 1 and 3 keep their order.
    EXPECT_THAT(sorted(three, true), ElementsAre(2, 1, 3));
    EXPECT_THAT(sorted(three, false), ElementsAre(1, 3, 2));
    // Both banners are for the tutorial, and only the later one remains.
    EXPECT_THAT(sorted({make(1, true), make(2, true)}, false), ElementsAre(2))
        << "one of them is always kept";
}

}  // namespace
