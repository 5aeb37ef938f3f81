/*
 * Checks what HomeScene makes of the server's reply: its blocks, tabs, banners and popups, and
 * what it remembers between visits. A test composes the reply as JSON and hands it to the server
 * with Send or SendBlocks. It then loads the scene with Open, or just fetches the data through
 * HomeCommonDao. A reply must be set before the request that it should answer, and it stays in
 * force until the next Send. The last tab, the story to reopen and similar state are in
 * SessionData, which outlives a scene, so tests set it before loading and read it afterwards.
 */
#include <gmock/gmock.h>

#include "core/storage/prefs_custom_data.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/data/home_common_dao.h"
#include "home/data/home_free_layout_dao.h"
#include "home/screen/home_screen.h"
#include "platform/draw/display.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/page_dots.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/banner_room.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

using testing::ElementsAre;

namespace {

constexpr int kBlock = 22;  // type of the block that shows a picture, which needs no other data

// Describes one block as the server sends it. The tests recognise a block on the screen by its
// label, which contains the id, and in the table by its name, which comes from the sort number.
// Stories and banners are attached to it through the same "hlid".
Json::Object Layout(int id, int type, int sort, int category = 0) {
    return {{"hlid", id},
            {"type", type},
            {"name", "一　二　三　四　五　六　七"},  // the full-width spaces become line breaks
            {"category", category},
            {"label", fmt::format("block {}", id)},
            {"sort", sort},
            {"img", ""},
            {"icon", ""},
            {"mpid", 0}};
}

// Shares the replies and the way to open the scene. The constructor turns the renewed home off on
// the server and creates a user before a test makes its first request.
class HomeSceneTest : public ServerScreen {
protected:
    HomeSceneTest() {
        server_->Set("home_renewal", 0);
        BecomeUser();
    }

    // Sets the server's reply to the request of the home screen.
    void Send(const Json::Object& home) {
        server_->SetFault(CairnConfig::API_GET_HOME, 200, Sample::Wire::Success(home));
    }
    // The two stories belong to the block with id 1. Blocks with other ids get none, which is
    // enough for picture blocks.
    static Json::Object FreePart(Json::Array layouts) {
        const Json::Array entries{{{"hlid", 1}, {"gsid", 101}}, {{"hlid", 1}, {"gsid", 201}}};
        return {{"m_home_layout_list", std::move(layouts)}, {"m_home_layout_banner_free_list", entries}};
    }
    // Two banners for the layout with this id.
    static Json::Object Banners(Json::Array layouts, int layoutId) {
        // Both banners name the same layout, so they form one strip with two pages.
        Json::Array banners;
        for (int i = 1; i <= 2; ++i)
            banners.push_back({{"habid", i}, {"hlid", layoutId}, {"img", ""}, {"type", 0}, {"data", ""}});
        return {{"m_home_layout_list", std::move(layouts)}, {"m_announce_banner_list", std::move(banners)}};
    }
    // Puts "common" into the reply's home part and "layouts" into its free part. The free tab
    // shows blocks from both.
    void SendBlocks(Json::Array layouts, Json::Array common = {}) {
        Send({{"home", {{"m_home_layout_list", std::move(common)}, {"m_home_layout_banner", Json::Array()}}},
              {"free", FreePart(std::move(layouts))}});
    }
    // Needs a reply with at least one block that can be shown, or the wait runs out. A failed
    // assertion leaves just this method, and the test goes on.
    void Open() {
        Scenes::Load("HomeScene");
        ASSERT_TRUE(WaitUntil(IsBuilt));
        Wait(1);
    }
    // The table doesn't exist while the scene is loading, hence the null check.
    static bool IsBuilt() {
        const Object* table = Object::Find("ContentsTable");
        return table && table->ChildCount() > 0;
    }
    std::size_t HomeCalls() const { return CountCalls(CairnConfig::API_GET_HOME); }
    // Returns the names in the order of the table's cells, so that a test can compare content and
    // order at once.
    static std::vector<std::string> Blocks() {
        std::vector<std::string> names;
        for (const Object* block : Object::Find("ContentsTable")->Get<Table>()->Cells())
            names.push_back(block->Name());
        return names;
    }
};

// A block's name is its sort number with four digits. Category 1 puts "0000_" in front, so these
// blocks come first: sort 7 from the common part, then 8 from the free part. Blocks 3 and 1 follow
// with 2 and 12. Types 26 and 9 lead to no block here.
TEST_F(HomeSceneTest, TheFreeTabShowsItsBlocksInTheConfiguredOrder) {
    SendBlocks({Layout(1, kBlock, 12), Layout(2, 26, 3), Layout(3, kBlock, 2), Layout(4, 9, 1),
                Layout(6, kBlock, 8, 1)},
               {Layout(5, kBlock, 7, 1)});
    Open();
    EXPECT_THAT(Blocks(), ElementsAre("0000_0007", "0000_0008", "0002", "0012"));
    EXPECT_TRUE(Sees("block 1"));
    EXPECT_TRUE(Sees("block 3"));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB), 2);
}

// In the last case, the stored tab 9 doesn't exist.
TEST_F(HomeSceneTest, OpensTheLastTabOrTheReadersDefault) {
    using namespace SessionDataKey;
    // A stored tab wins, as in the fifth case, where 3 opens although both defaults are 2. Without
    // one, player type 2 gets its own default and type 1 the usual one. If that default is 0, type
    // 1 gets tab 2 and type 2 gets tab 3.
    const struct {
        int last, playerType, usual, forSecondType, opened;
    } cases[] = {{0, 1, 0, 3, 2}, {0, 1, 3, 2, 3}, {0, 2, 2, 0, 3},
                 {0, 2, 3, 2, 2}, {3, 1, 2, 2, 3}, {9, 1, 4, 4, 4}};
    for (const auto& [last, playerType, usual, forSecondType, opened] : cases) {
        SessionData::Set(HOME_SELECT_TAB, last);
        EditUser().playerType = playerType;
        Send({{"home", {{"default_tab_type", usual}, {"tesuser_tab_type", forSecondType}}},
              {"free", FreePart({Layout(1, kBlock, 1)})}});
        Scenes::Load("HomeScene");
        // From the second case on, the id still holds the tab of the case before, so the next
        // condition could be true too early. The short wait gives the new scene time to begin.
        Wait(0.1f);
        ASSERT_TRUE(WaitUntil([] { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }));
        EXPECT_EQ(SessionData::Get<int>(TAPLOG_HOME_TAB_ID), opened)
            << last << " " << playerType << " " << usual;
    }
}

TEST_F(HomeSceneTest, LoadingTheHomeScreenTellsTheServerWhichStoriesWereSeen) {
    // The second call adds to the first instead of replacing it: the request later contains both
    // stories.
    PrefsCustomData::Set("RECCOMEND_DATA", 101);
    PrefsCustomData::Set("RECCOMEND_DATA", 201);
    Tacet::TcPermanentData::SetData("BOOKSHELF_NEW_DATE_New", "2024-04-01");
    SendBlocks({});
    Finish(HomeCommonDao::Using());
    // The first result is kept, so this second use sends no request. ReConnect drops it, and the
    // next use asks the server again.
    Finish(HomeCommonDao::Using());
    ASSERT_EQ(HomeCalls(), 1);
    const auto fields = server_->Calls(CairnConfig::API_GET_HOME).front().fields;
    EXPECT_EQ(fields.at("reccomend_list"), (Json::Array{101, 201}));
    EXPECT_EQ(fields.at("bookshelf_new_latest_date"), "2024-04-01");
    // A date that was never stored is left out of the request, not sent as an empty text.
    EXPECT_FALSE(fields.contains("bookshelf_reading_latest_date"));
    HomeCommonDao::ReConnect();
    Finish(HomeCommonDao::Using());
    EXPECT_EQ(HomeCalls(), 2);
}

TEST_F(HomeSceneTest, AnInvalidPartOfTheReplyIsSkipped) {
    // The popup has nothing but its id and is rejected with one warning. The free part of the same
    // reply must still arrive.
    Send({{"home", {{"notification_popup_list", Json::Array{Json::Object{{"npid", 1}}}}}},
          {"free", FreePart({Layout(1, kBlock, 1)})},
          {"free_badge_date", "2024-04-01"},
          {"bookshelf_new_flag", 0},
          {"sale_story_list", Json::Array{5}}});
    Finish(HomeCommonDao::Using());
    EXPECT_EQ(TakeWarnings().size(), 1);
    EXPECT_EQ(HomeFreeData().mHomeLayoutDao->GetDtoList().size(), 1);
    homeNotices->BookshelfNewFlag = true;  // the reader has bookmarked a story in the meantime
    // The second reply has no badge date, a null flag and an empty list of sales. None of them may
    // erase what is known: the date, the flag set above and story 5 all stay.
    Send({{"bookshelf_new_flag", nullptr}, {"sale_story_list", Json::Array()}});
    HomeCommonDao::ReConnect();
    Finish(HomeCommonDao::Using());
    EXPECT_EQ(HomeData().freeBadgeDate, "2024-04-01");
    EXPECT_TRUE(homeNotices->BookshelfNewFlag);
    EXPECT_THAT(HomeData().saleStoryIdList, ElementsAre(5));
}

TEST_F(HomeSceneTest, OffersARetryIfAllBlocksAreInvalid) {
    Json::Object broken = Layout(1, kBlock, 1);
    // A text in place of a number makes the block invalid. As it is the only one, there is nothing
    // to show, and the retry appears.
    broken["hlid"] = "first";
    SendBlocks({broken});
    Scenes::Load("HomeScene");
    ASSERT_TRUE(WaitUntil([&] { return Sees(Message::ApiErrorButtonRetry); }));
    EXPECT_EQ(TakeWarnings().size(), 1);
    // Has to be set before the tap, which sends the request again. One valid block is enough to
    // open the home. The broken one is skipped with another warning.
    SendBlocks({broken, Layout(2, kBlock, 2)});
    TapText(Message::ApiErrorButtonRetry);
    ASSERT_TRUE(WaitUntil(IsBuilt));
    EXPECT_EQ(TakeWarnings().size(), 1);
    EXPECT_THAT(Blocks(), ElementsAre("0002"));
}

TEST_F(HomeSceneTest, TheTopButtonScrollsBackToTheStart) {
    Json::Array layouts;
    // Twelve blocks make the list long enough to scroll past 600.
    for (int i = 1; i <= 12; ++i) layouts.push_back(Layout(i, kBlock, i));
    SendBlocks(layouts);
    Open();
    auto* list = Object::Find("ContentsPanel")->Get<ScrollView>();
    EXPECT_NEAR(list->Offset(), 0, 0.01);
    for (int i = 0; i < 3; ++i) Drag({240, 200}, {0, 400});
    // The button is still hidden three seconds after the drags, although the list is far down. It
    // appears once the list has rested for longer, which the next wait allows for.
    Wait(3);
    EXPECT_GT(list->Offset(), 600);
    const Object& link = *Object::Find("TopLinkButtonBase");
    EXPECT_EQ(link.Get<Widget>()->ShownAlpha(), 0);
    Wait(6);
    EXPECT_EQ(link.Get<Widget>()->ShownAlpha(), 1);
    Tap(link);
    Wait(1);
    EXPECT_NEAR(list->Offset(), 0, 0.01);
    EXPECT_EQ(link.Get<Widget>()->ShownAlpha(), 0);
    EXPECT_TRUE(Sees("block 1"));
}

TEST_F(HomeSceneTest, KeepsTheScrollPositionAfterAStory) {
    Json::Array layouts;
    for (int i = 1; i <= 12; ++i) layouts.push_back(Layout(i, kBlock, i));
    // Both pages are long enough for an offset of 600. An offset of 0 therefore means that the
    // position was dropped, not that the page was too short.
    Send({{"free", FreePart(layouts)}, {"new", {{"m_home_layout_list", layouts}}}});
    Open();
    // Looks the list up each time, because each visit creates a new scene and a kept pointer would
    // refer to the old one.
    const auto list = [] { return Object::Find("ContentsPanel")->Get<ScrollView>(); };
    list()->MoveTo(600);
    // Lets one frame pass at the new position before the scene is replaced.
    Tick();
    SessionData::Set(SessionDataKey::NEXT_SCENE_NAME, SceneName::StoryScene);
    Open();
    EXPECT_TRUE(WaitUntil([&] { return std::abs(list()->Offset() - 600) < 0.1f; }));
    // The position belongs to the page on which it was stored. Tab 3 opens at its top although the
    // reader again comes from a story.
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 3);
    Open();
    EXPECT_NEAR(list()->Offset(), 0, 0.01) << "another page starts at its top";
    list()->MoveTo(600);
    Tick();
    SessionData::Delete(SessionDataKey::NEXT_SCENE_NAME);
    Open();
    EXPECT_NEAR(list()->Offset(), 0, 0.01) << "the position is only kept during a story";
    list()->MoveTo(600);
    Tick();
    SessionData::Set(SessionDataKey::NEXT_SCENE_NAME, SceneName::StoryScene);
    // The new page now has a single block and can't go back to 600. The free page could, so it
    // shows whether the unused position is wrongly applied to the next page.
    Send({{"free", FreePart(layouts)}, {"new", {{"m_home_layout_list", {Layout(1, kBlock, 1)}}}}});
    Scenes::Load("HomeScene");
    // The id still holds the tab of the last visit. Without this reset, the wait below would end
    // at once.
    SessionData::Set(SessionDataKey::TAPLOG_HOME_TAB_ID, 0);
    ASSERT_TRUE(WaitUntil([] { return SessionData::Get<int>(SessionDataKey::TAPLOG_HOME_TAB_ID) != 0; }));
    Tap("FreeTab");
    Wait(2);
    EXPECT_NEAR(list()->Offset(), 0, 0.01) << "the position is dropped if another page opens first";
}

TEST_F(HomeSceneTest, ClosingTheFilterKeepsTheScrollPosition) {
    Json::Array layouts;
    for (int i = 1; i <= 12; ++i) layouts.push_back(Layout(i, kBlock, i));
    Send({{"home", Banners({Layout(30, 3, 2)}, 30)},
          {"new",
           {{"m_home_layout_list", layouts},
            {"latest_release_story_list", {{{"gsid", 101}}}},
            {"new_title_list", {1, 2}}}}});
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 3);
    Open();
    auto& list = *Object::Find("ContentsPanel")->Get<ScrollView>();
    const Object& buttons = *Object::Find("IconButtonGroup");
    // At the list's top, opening the filter moves the list, and closing it must take back exactly
    // this movement.
    Tap("FilterButton");
    Wait(1);
    EXPECT_GT(list.Offset(), 50) << "the filter's panel covers the banners";
    Tap("FilterButton");
    Wait(1);
    EXPECT_NEAR(list.Offset(), 0, 0.1);
    EXPECT_TRUE(buttons.IsShown());
    list.MoveTo(400);
    // Farther down, the banners are already out of the way, so neither opening nor closing may
    // move the list.
    for (const char* state : {"open", "closed"}) {
        Tap("FilterButton");
        Wait(1);
        EXPECT_NEAR(list.Offset(), 400, 0.1) << state;
    }
    Tap("FilterButton");
    Tap("DecideButton");
    Wait(1);
    EXPECT_FALSE(buttons.IsShown()) << "hidden until the reader scrolls";
    list.GlideBy(60);
    Wait(1);
    EXPECT_TRUE(buttons.IsShown());
}

TEST_F(HomeSceneTest, AShortListStaysDirectlyBelowAnOpenFilter) {
    // One block is too short to scroll by itself. The open filter still needs the list to move up
    // by the banner's height, so the possible offsets run from 0 to this height.
    Send({{"home", Banners({Layout(30, 3, 2)}, 30)},
          {"new",
           {{"m_home_layout_list", {Layout(1, kBlock, 1)}},
            {"latest_release_story_list", {{{"gsid", 101}}}},
            {"new_title_list", {1, 2}}}}});
    SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 3);
    Open();
    const auto& list = *Object::Find("ContentsPanel")->Get<ScrollView>();
    Tap("FilterButton");
    Wait(1);
    const float banner = Object::Find("Announce")->Get<Widget>()->Size().y;
    EXPECT_NEAR(list.Offset(), banner, 0.1);
    Drag({240, 200}, {0, 60});
    Wait(1);
    EXPECT_NEAR(list.Offset(), banner, 0.1) << "a drag doesn't change it";
    // The reader can bring the banner back by dragging the other way, even while the filter is
    // open.
    Drag({240, 200}, {0, -200});
    Wait(1);
    EXPECT_NEAR(list.Offset(), 0, 0.1);
    Drag(PlaceOf(*Object::Find("FilterPanel")), {0, 300});
    Wait(1);
    EXPECT_NEAR(list.Offset(), banner, 0.1) << "a drag on the filter scrolls the list back";
}

TEST_F(HomeSceneTest, BannersScrollAwayWithTheList) {
    Json::Array layouts;
    for (int i = 1; i <= 12; ++i) layouts.push_back(Layout(i, kBlock, i));
    // Of the three strips, 29 has no banners, 30 has two and 31 gets one below. Strip 30 is thus
    // the first that can be shown, and its two dots tell it from strip 31.
    Json::Object home = Banners({Layout(29, 3, 1), Layout(30, 3, 2), Layout(31, 3, 3)}, 30);
    home["m_announce_banner_list"].get_array().push_back(
        {{"habid", 3}, {"hlid", 31}, {"img", ""}, {"type", 0}, {"data", ""}});
    Send({{"home", std::move(home)}, {"free", FreePart(layouts)}});
    Open();
    const Object& banner = *Object::Find("Announce");
    EXPECT_EQ(banner.First<PageDots>()->Count(), 2) << "only the first strip with banners is shown";
    EXPECT_EQ(banner.ChildCount(), 1);
    // Taken before the list moves, as the checks below compare with this place.
    const float rest = banner.Position().y, height = banner.Get<Widget>()->Size().y;
    // Going down, the banner moves along until it is away by its full height. It stays there from
    // 600 to 300. From 300 to 200, the list goes back by 100 and the banner returns by the same
    // 100. At the list's top it is back in its place.
    const std::pair<float, float> steps[] = {
        {50, 50}, {600, height}, {300, height}, {200, height - 100}, {0, 0}};
    for (const auto& [offset, away] : steps) {
        Object::Find("ContentsPanel")->Get<ScrollView>()->MoveTo(offset);
        Tick();
        EXPECT_NEAR(banner.Position().y - rest, away, 0.1) << offset;
    }
    Object::Find("ContentsPanel")->Get<ScrollView>()->GlideBy(50);
    Wait(1);
    EXPECT_NEAR(banner.Position().y - rest, 50, 0.1) << "the mouse wheel moves the banners, too";
    Drag(PlaceOf(banner), {0, 60});
    EXPECT_GT(banner.Position().y - rest, 60) << "a drag on the banners scrolls the list";
    Object::Find("ContentsPanel")->Get<ScrollView>()->MoveTo(600);
    Tick();
    // Imitates a picture that loads while the banner is scrolled away. Without a new position, the
    // added 60 would stick out at the bottom.
    banner.Children()[0]->Get<Widget>()->SetHeight(height + 60);
    banner.First<BannerRoom>()->heightChanged.Fire();
    EXPECT_NEAR(banner.Position().y - rest, height + 60, 0.1)
        << "a higher picture that loads later is hidden, too";
    Tap("NewTab");
    Wait(1);
    EXPECT_EQ(banner.Position().y, rest) << "each page starts at its top";
    Display::SetSize({480, 1040});
    Wait(1);
    EXPECT_EQ(banner.Position().y, rest) << "it stays there in a higher window";
}

TEST_F(HomeSceneTest, TheOpenTabIsRemembered) {
    Send({{"free", FreePart({Layout(1, kBlock, 1)})}, {"new", {{"m_home_layout_list", {Layout(7, 22, 1)}}}}});
    Open();
    // The reference becomes false when its object is destroyed. This shows that the page was built
    // anew, which the same label on the screen couldn't show.
    const Ref<Object> first = Object::Find("ContentsTable/0001");
    Tap("NewTab");
    Wait(1);
    EXPECT_TRUE(Sees("block 7"));
    EXPECT_FALSE(Object::Find("FreeContainer")->IsActive());
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB), 3);
    Tap("FreeTab");
    Wait(1);
    EXPECT_FALSE(first) << "the free page is built again each time";
    EXPECT_TRUE(Sees("block 1"));
}

TEST_F(HomeSceneTest, APictureBlockHidesItsEmptyTextAndHeader) {
    Json::Object plain = Layout(2, 22, 2), titled = Layout(3, 22, 3);
    plain["label"] = plain["name"] = "";
    // The escape is the full-width space that separates the two lines, so the label must count
    // two.
    titled["name"] = "一行目\u3000二行目";
    SendBlocks({Layout(1, kBlock, 1), plain, titled});
    Open();
    const Object& table = *Object::Find("ContentsTable");
    EXPECT_FALSE(table.Child("0002/ContentHeader")->IsShown());
    EXPECT_FALSE(table.Child("0002/Text")->IsShown());
    EXPECT_TRUE(Sees("block 3"));
    EXPECT_EQ(table.Child("0003/Text")->Get<Label>()->LineCount(), 2);
}

TEST_F(HomeSceneTest, ReopensThePopupOfTheLastStory) {
    SendBlocks({Layout(1, kBlock, 1)});
    // Fetches the reader's data before the scene loads, as this test opens a story's popup.
    Result(CommonWebRequest::RefreshUser());
    SessionData::Set(SessionDataKey::STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(SessionDataKey::GSTORY_ID, 101);
    SessionData::Set(SessionDataKey::HOME_RECOMMEND_POPUP_OPEN_FLAG, 1);  // as if a list had been open before
    Open();
    // The request for the story's details proves that the popup was opened again. Both flags must
    // then be 0, or the next visit would open it once more.
    EXPECT_TRUE(WaitUntil([&] { return !server_->Calls(CairnConfig::API_STORY_DETAIL).empty(); }));
    EXPECT_EQ(server_->Calls(CairnConfig::API_STORY_DETAIL).front().fields.at("gstory_id"), 101);
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::STORY_DETAIL_POPUP_FLAG), 0);
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::HOME_RECOMMEND_POPUP_OPEN_FLAG), 0);
}

TEST_F(HomeSceneTest, UnlockingAStoryRebuildsTheTab) {
    SendBlocks({Layout(1, kBlock, 1)});
    Open();
    // The block has the same name and label after the rebuild, so this reference is what tells the
    // old object from the new one.
    const Ref<Object> first = Object::Find("ContentsTable/0001");
    readerEvents->storyAdded.Fire();
    Wait(1);
    EXPECT_FALSE(first);
    EXPECT_THAT(Blocks(), ElementsAre("0001"));
    EXPECT_TRUE(Sees("block 1"));
}

TEST_F(HomeSceneTest, TheEndOfASaleReloadsTheHomeOnce) {
    // An entry in this list means that the reader has a sale. The reply below sets its end:
    // 12:00:05 minus 12:00:00 leaves five seconds.
    EditUser().timeSaleGstoryList.emplace_back();
    Send({{"home",
           {{"sale_time_limit", "2024-04-01 12:00:05"}, {"sale_time_limit_now", "2024-04-01 12:00:00"}}},
          {"free", FreePart({Layout(1, kBlock, 1)})}});
    Open();
    EXPECT_EQ(HomeCalls(), 1);
    // The server still sends the sale that has ended.
    Send({{"home",
           {{"sale_time_limit", "2024-04-01 12:00:05"}, {"sale_time_limit_now", "2024-04-01 12:00:06"}}}});
    // The new reply is already in place when the five seconds are over. Its clock is one second
    // past the limit, so a home that reloads for an ended sale would do so again and again. The
    // second wait would reveal this.
    Wait(5);
    ASSERT_TRUE(WaitUntil([&] { return HomeCalls() == 2; }));
    Wait(5);
    EXPECT_EQ(HomeCalls(), 2);
}

TEST_F(HomeSceneTest, TheEndOfASaleDoesNotReloadTheHomeIfTheStoryIsBought) {
    // Unlike in the test above, the entry names a story, so that it can be compared with the
    // purchases.
    EditUser().timeSaleGstoryList.emplace_back().gstoryId = 1;
    Send({{"home",
           {{"sale_time_limit", "2024-04-01 12:00:05"}, {"sale_time_limit_now", "2024-04-01 12:00:00"}}},
          {"free", FreePart({Layout(1, kBlock, 1)})}});
    Open();
    // The story is bought while the sale is running. The wait of eight seconds goes well past its
    // end, and the first request must remain the only one.
    EditUser().purchaseGstoryList.Add(1);
    Wait(8);
    EXPECT_EQ(HomeCalls(), 1);
}

TEST_F(HomeSceneTest, TheTutorialStartsAfterAllPopupsAreClosed) {
    SendBlocks({Layout(1, kBlock, 1)});
    Scenes::Load("HomeScene");
    // The popup has to be open before the home is ready, so the test waits just until the screen
    // exists and not until its blocks are built.
    ASSERT_TRUE(WaitUntil([] { return HomeScreen::Singleton() != nullptr; }));
    CommonPopupManager::ShowSmallPopupMessage("新しい物語が届きました。");
    ASSERT_TRUE(WaitUntil(IsBuilt));
    Wait(2);
    EXPECT_FALSE(HomeScreen::Singleton()->CanStartTutorials());
    CommonPopupManager::ClosePopup();
    Wait(2);
    EXPECT_TRUE(HomeScreen::Singleton()->CanStartTutorials());
}

}  // namespace
