/*
 * Tests the bookshelf from the server's replies to the rows on the screen. BookshelfDataTest
 * fetches more purchases than one reply holds and checks the local database, the stored time of
 * the last fetch and the fields of the requests. BookshelfTest opens the screen with a smaller
 * catalogue and checks lists, badges, scrolling and popups. Both change the reader on the sample
 * server first and then let the app fetch. BeginNewRun stands for a restart of the app, after
 * which the catalogue and the reader must be fetched again.
 */
#include <gmock/gmock.h>

#include "bookshelf/data/bookshelf_dao.h"
#include "bookshelf/query/shelf_story.h"
#include "bookshelf/screen/bookshelf_scene_controller.h"
#include "bookshelf/store/user_repository.h"
#include "core/storage/prefs_data_key.h"
#include "interfaces/bookshelf.h"
#include "platform/at_start.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/resident/local_data.h"
#include "shell/widgets/filters/label_button_list.h"
#include "state/user/reader_events.h"
#include "state/user/user_dao.h"
#include "tests/bookshelf/large_shelf.h"
#include "tests/support/catalogue.h"

using namespace testing;
using Bookshelf::TAB;
using Tacet::TcPermanentData::GetData;

namespace {

// Stories 1 to kBought are bought, more than one reply can contain. Story kNext isn't bought at first.
constexpr int kBought = 301, kNext = 302;

class BookshelfDataTest : public LargeShelf {
protected:
    BookshelfDataTest() : LargeShelf(kNext) { Add("bought_at", kBought); }

    static bool Fetch() { return Result(BookshelfDao::Using(true)); }
    // Reads the database, not the lists in memory. As the result is a set, a story that is stored
    // twice counts once.
    static std::set<int> Stored() {
        std::set<int> ids;
        for (const UBookshelfPurchased& story : UserRepository::SelectAll()) ids.insert(story.gstory_id);
        return ids;
    }
    // The requests are in the order in which they were sent, so back() is the latest one.
    std::vector<Json::Object> Asked() const {
        std::vector<Json::Object> fields;
        for (const auto& call : server_->Calls(CairnConfig::API_GET_BOOKSHELF)) fields.push_back(call.fields);
        return fields;
    }
    static std::string LastTime() { return GetData(PrefsDataKey::BOOKSHELF_LAST_GET_DATA_TIME); }
};

TEST_F(BookshelfDataTest, AfterTheFirstFetchOnlyChangesAreLoaded) {
    Add("read_at", 3, 50);
    EXPECT_TRUE(Fetch());
    EXPECT_THAT(Stored(), SizeIs(kBought));
    EXPECT_EQ(LastTime(), "2026-12-20 20:00:00");
    ASSERT_THAT(Asked(), SizeIs(2));
    // The offset counts pages, not stories: the second request asks for 1, although the first
    // reply contained many stories.
    EXPECT_EQ(Asked()[1].at("offset"), 1);
    EXPECT_THAT(BookshelfDao::Data().ListOf(TAB::Reading).stories, SizeIs(3))
        << "the second page doesn't contain this list";

    // The clock moves before the purchase, so that the purchase is later than the last fetch and
    // counts as a change.
    server_->SetNow(*Dates::Parse("2026-12-21 20:00:00"));
    server_->ChangeUser(user_,
                        [](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Story, kNext); });
    BeginNewRun();
    FetchCatalogueAndReader();
    EXPECT_TRUE(Fetch());
    EXPECT_EQ(Asked().back().at("last_get_date"), "2026-12-20 20:00:00");
    // The reply has just the new story. The 301 others must still be in the database from the
    // previous run.
    EXPECT_THAT(Stored(), SizeIs(kBought + 1));
}

TEST_F(BookshelfDataTest, AnInterruptedFetchStartsOver) {
    // Begin starts the fetch without waiting for its end. The next line waits until the first page
    // is in the database, while the second is still to come.
    const auto first = Begin(BookshelfDao::Using(true));
    ASSERT_TRUE(WaitUntil([] { return !Stored().empty(); }));
    BeginNewRun();  // as if the app had ended between two pages
    FetchCatalogueAndReader();
    // The time may be stored only after the last page. If it were stored earlier, the next fetch
    // would ask for changes, and the stories of the second page would never arrive.
    EXPECT_EQ(LastTime(), "");
    EXPECT_TRUE(Fetch());
    EXPECT_THAT(Stored(), SizeIs(kBought));
}

TEST_F(BookshelfDataTest, AnInvalidPageDoesNotUpdateTheFetchTime) {
    // The reply is valid JSON and reports success, but its data is an array instead of an object.
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200, R"({"result": true, "data": [1]})");
    EXPECT_FALSE(Fetch());
    EXPECT_EQ(LastTime(), "");
    server_->ClearFault(CairnConfig::API_GET_BOOKSHELF);
    EXPECT_TRUE(Fetch());
    EXPECT_THAT(Stored(), SizeIs(kBought));
}

TEST_F(BookshelfDataTest, ADamagedDatabaseIsRecreatedAndRefilled) {
    EXPECT_TRUE(Fetch());
    BeginNewRun();
    FetchCatalogueAndReader();
    // The new run hasn't fetched the bookshelf yet, so the next fetch is the first to meet the
    // damaged file.
    std::ofstream(Folder() / "user.db") << std::string(4096, 'x');
    EXPECT_TRUE(Fetch());
    // A request without a date asks for everything. With the old date, the server would send just
    // the changes since then, and the new database would stay nearly empty.
    EXPECT_FALSE(Asked().back().contains("last_get_date"));
    EXPECT_THAT(Stored(), SizeIs(kBought));
    EXPECT_THAT(TakeWarnings(), Not(IsEmpty()));
}

// After the first fetch, the server sends only changes. So stories that are missing in the file must be
// loaded again.
TEST_F(BookshelfDataTest, AMissingOrOutdatedDatabaseIsRefilled) {
    const std::filesystem::path file = Folder() / "user.db", old = Folder() / "old.db";
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"gone", [&] { std::filesystem::remove(file); }},
        {"empty", [&] { std::filesystem::resize_file(file, 0); }},
        {"of another time", [&] { std::filesystem::rename(old, file); }},
        {"somebody else's", [&] { BecomeUser(); }},
    };
    EXPECT_TRUE(Fetch());
    int day = 0;
    for (const auto& [what, happens] : cases) {
        // The copy is made before the next fetch, so it is older than the stored time. The third
        // case puts it back, which gives a readable database that doesn't belong to the last
        // fetch.
        std::filesystem::copy_file(file, old, std::filesystem::copy_options::overwrite_existing);
        // Each round is a day later than the one before, from December 22 to 25, so no two rounds
        // store the same time.
        server_->SetNow(*Dates::Parse("2026-12-21 20:00:00") + std::chrono::days(++day));
        EXPECT_TRUE(Fetch());
        // With an intact file the app asks for changes only. This shows that the full fetch below
        // is caused by what happened to the file.
        EXPECT_TRUE(Asked().back().contains("last_get_date")) << what;
        BeginNewRun();
        FetchCatalogueAndReader();
        happens();
        EXPECT_TRUE(Fetch());
        EXPECT_FALSE(Asked().back().contains("last_get_date")) << what;
        // The last case switches to a new reader without purchases. Any story left would belong to
        // the previous reader.
        EXPECT_EQ(Stored().size(), std::string_view(what) == "somebody else's" ? 0 : kBought) << what;
    }
}

TEST_F(BookshelfDataTest, DeletingLocalDataEmptiesTheBookshelf) {
    AtStart::Run();
    Add("read_at", 3, 50);
    EXPECT_TRUE(Fetch());
    DeleteLocalData();
    EXPECT_THAT(Stored(), IsEmpty());
    EXPECT_EQ(LastTime(), "");
    BecomeUser();
    // The new reader's fetch fails on purpose. So the list can't be empty because a reply has
    // replaced it; the deletion itself must have emptied it.
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200, R"({"result": true, "data": [1]})");
    EXPECT_FALSE(Fetch());
    EXPECT_THAT(BookshelfDao::Data().ListOf(TAB::Reading).stories, IsEmpty())
        << "the previous reader's stories are deleted";
}

TEST_F(BookshelfDataTest, StoresTheStoriesOfAReply) {
    // Two of the four entries are usable. An id may be a string, but an entry without an id or one
    // that isn't an object must be skipped without losing the rest. The quotes in the caption
    // would break an SQL statement that was put together from plain text.
    const Json::Array stories{{{"m_gstory_id", "900"},
                               {"m_title_id", 1},
                               {"caption", "it's 'quoted'"},
                               {"read_status", 2},
                               {"get_date", "0000-00-00 00:00:00"}},
                              {{"m_gstory_id", nullptr}},
                              "no story",
                              {{"m_gstory_id", 2},
                               {"m_title_id", 1},
                               {"get_date", "2026-05-01 09:30:00"},
                               {"play_date", "2026-05-03 21:15:00"}}};
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200,
                      Sample::Wire::Success({{"purchased", {{"story", stories}}}}));
    EXPECT_TRUE(Fetch());
    BeginNewRun();
    FetchCatalogueAndReader();
    const auto kept = UserRepository::SelectAll();
    ASSERT_THAT(kept, SizeIs(2));
    const UBookshelfPurchased& unknown = kept.back();
    EXPECT_EQ(unknown.gstory_id, 900) << "unknown stories are stored, too";
    EXPECT_EQ(unknown.caption, "it's 'quoted'");
    // The server's zero date isn't a real day, so it becomes the earliest date that can be
    // written.
    EXPECT_EQ(Dates::Text(*unknown.get_date), "0001-01-01 00:00:00");
    EXPECT_EQ(Dates::Text(*kept.front().get_date), "2026-05-01 09:30:00");
    // Story 900 has no name in the catalogue and is left out here, so story 2 is the first.
    EXPECT_EQ(Bookshelf::ToShelfStories(kept).at(0).playDate, "2026-05-03 21:15:00");
    // The reply has no name for this story. The name comes from the catalogue and is stored with
    // the purchase.
    EXPECT_EQ(kept.front().story_name, "夜の話2");
}

// The server lists purchases even after the catalogue has dropped the story.
TEST_F(BookshelfDataTest, ABoughtStoryKeepsItsNameAfterTheCatalogueDropsIt) {
    const Json::Object bought{{"m_gstory_id", 900}, {"m_title_id", 1}, {"get_date", "2026-05-01 09:30:00"}};
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200,
                      Sample::Wire::Success({{"purchased", {{"story", Json::Array{bought}}}}}));
    const auto names = [] {
        std::vector<std::string> names;
        EXPECT_TRUE(Fetch());
        for (const auto& story : Bookshelf::ToShelfStories(UserRepository::SelectAll()))
            names.push_back(story.name);
        return names;
    };
    EXPECT_THAT(names(), IsEmpty()) << "stories without a name aren't listed";
    Catalogue::Load({{"m_gstory", {{"900", Catalogue::Story(900, 1, {{"name", "灯り"}})}}}});
    // This reply has no purchases. The name must be added to a story that is already stored.
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200, Sample::Wire::Success({{"more_flag", 0}}));
    EXPECT_THAT(names(), ElementsAre("灯り"));
    // Fetching the catalogue again drops story 900, so the name can only come from the database.
    // The second round also sends the purchase again without a name, which must not erase the
    // stored one.
    for (const Json::Array& changed : {Json::Array{}, Json::Array{bought}}) {
        BeginNewRun();
        FetchCatalogueAndReader();
        server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200,
                          Sample::Wire::Success({{"purchased", {{"story", changed}}}}));
        EXPECT_THAT(names(), ElementsAre("灯り"));
    }
}

// When the app loads the home screen's data, it sends the dates of the lists that the reader has seen.
TEST_F(BookshelfDataTest, TheServerTellsTheAppWhetherThereAreUnseenStories) {
    const auto hasNews = [](const Json::Object& seen) {
        const Json::Tree home = FetchHome(seen);
        return home->at("bookshelf_new_flag").as_bool();
    };
    // This call sends no dates. The server compares with the dates from the latest FetchHome, so
    // hasNews must be called first.
    const auto notices = [] {
        const Json::Tree reply = Result(CommonWebRequest::Api(CairnConfig::API_GET_HOME_USER_CHECK));
        return reply->at("bookshelf_new_list").as_array().size();
    };
    server_->ChangeUser(user_,
                        [](Sample::User& user) { Sample::StatePart(user, "favourite_characters")["6"] = 1; });
    EXPECT_TRUE(hasNews({}));
    EXPECT_EQ(notices(), 5);
    // The last purchase is 301 hours after the start of January 2026, so the first date covers all
    // of them.
    Json::Object seen{{"bookshelf_purchased_latest_date", "2026-12-20 20:00:00"},
                      {"bookshelf_new_latest_date", "2024-05-29 00:00:00"}};
    EXPECT_FALSE(hasNews(seen));
    EXPECT_EQ(notices(), 0);
    // This mark is from January and older than the dates above, but `seen` has no date for the
    // list of marked stories, so it still counts as news.
    Add("marked_at", 1);
    EXPECT_TRUE(hasNews(seen));
}

class BookshelfTest : public LargeShelf {
protected:
    BookshelfTest() : LargeShelf(60) {}

    static std::string ButtonText(std::string_view name) {
        return Object::Find("Form")->Child(name)->Get<Label>()->Text();
    }
};

TEST_F(BookshelfTest, TheLastReadStoryIsFirst) {
    Add("read_at", 3);
    Open();
    EXPECT_THAT(Rows("Reading"), ElementsAre("夜の話3", "夜の話2", "夜の話1"));
    Add("read_at", 1, 10);
    // The change was made on the server, and the open screen doesn't know of it. This event makes
    // it fetch the list again.
    readerEvents->storyAdded.Fire();
    EXPECT_TRUE(WaitUntil([] { return Rows("Reading").size() == 4; }));
    EXPECT_EQ(Rows("Reading").front(), "夜の話10");
}

TEST_F(BookshelfTest, IfTheReaderLeavesBeforeTheIntroductionItOpensNextTime) {
    constexpr float kAlmostThere = 0.45f;  // seconds; the screen fades in for 0.5 s
    const auto isTold = [] { return GetData(PrefsDataKey::BEGINNER_BOOKSHELF_POPUP_FLAG) == "1"; };
    // The fixture marks the introduction as shown, to keep it out of the other tests. Here it has
    // to be due again.
    Tacet::TcPermanentData::SetData(PrefsDataKey::BEGINNER_BOOKSHELF_POPUP_FLAG, "");
    Bookshelf::Open();
    // Waits until the screen has begun its first visit, so that the short wait below is measured
    // from there.
    ASSERT_TRUE(WaitUntil([] { return GetData(PrefsDataKey::BOOKSHELF_RENEWAL_FIRST_ACCESS) == "1"; }));
    Wait(kAlmostThere);
    Go(SceneName::MyPageScene);
    ASSERT_TRUE(Arrives(SceneName::MyPageScene));
    EXPECT_FALSE(isTold());
    Open();
    EXPECT_TRUE(WaitUntil(isTold));
}

TEST_F(BookshelfTest, APurchaseHasABadgeUntilItIsSeen) {
    Add("read_at", 1);
    Open();
    const Object& form = *Object::Find("Form")->Child("Tabs");
    const auto isMarked = [] {
        return Object::FindFirst<HeaderFooterPanel>()->GetFooter()->Child("BookshelfButton/Badge")->IsShown();
    };
    EXPECT_FALSE(isMarked());
    ChangeReader(
        // Marks the story as bought, and stores the time of the purchase.
        [](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Story, 2); });
    homeNotices->BookshelfNewFlag = true;
    EXPECT_TRUE(WaitUntil(isMarked));
    EXPECT_TRUE(WaitUntil([&form] { return form.Child("Purchased/New")->IsShown(); }));
    TapText("購入済み");
    Wait(1);
    EXPECT_TRUE(form.Child("Purchased/New")->IsShown()) << "the badge stays while the list is open";
    // Leaving the list is what counts as having seen it. Then the badge on the tab and the one in
    // the footer must both disappear.
    TapText("お気に入り");
    Wait(1);
    EXPECT_FALSE(form.Child("Purchased/New")->IsShown());
    EXPECT_FALSE(isMarked());
}

TEST_F(BookshelfTest, APurchaseMissingInTheCatalogueHasNoBadge) {
    // Story 900 is outside the catalogue of 60 stories, so it gets no row. Its date must be stored
    // as seen all the same.
    const Json::Array unknown{{{"m_gstory_id", 900}, {"m_title_id", 1}, {"get_date", "2026-05-01 09:30:00"}}};
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200,
                      Sample::Wire::Success({{"purchased", {{"story", unknown}}}}));
    Open();
    EXPECT_FALSE(Object::Find("Form")->Child("Tabs/Purchased/New")->IsShown());
    EXPECT_EQ(GetData("BOOKSHELF_NEW_DATE_Purchased"), "2026-05-01 09:30:00")
        << "otherwise, the home would keep showing a badge";
}

TEST_F(BookshelfTest, TheFirstVisitSaysThatLoadingTakesAWhile) {
    Add("bought_at", 1);
    // Without the delay, the reply could come before the message has been seen.
    server_->Delay(CairnConfig::API_GET_BOOKSHELF, std::chrono::seconds(1));
    Bookshelf::Open();
    ASSERT_TRUE(Sees("数分"));
    EXPECT_TRUE(WaitUntil([] { return IsOpen(); }));
}

TEST_F(BookshelfTest, TheFirstVisitLeadsToTheTitleScreenIfNothingCanBeStored) {
    // A directory with something in it can't be opened as a file, nor removed like one. So the app
    // can store neither its settings nor its database.
    for (const char* file : {"preferences", "user.db"}) {
        std::filesystem::remove(Folder() / file);
        std::filesystem::create_directories(Folder() / file / "in the way");
    }
    Bookshelf::Open();
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_THAT(TakeWarnings(), Not(IsEmpty()));
}

TEST_F(BookshelfTest, IfAWifiLoginPageRepliesAnErrorIsShown) {
    Add("read_at", 1);
    // The status is 200, so the app can recognise the failure only by the content. It must not
    // take the page for an empty history.
    server_->SetFault(CairnConfig::API_GET_BOOKSHELF, 200, "<html>Welcome! Your room number, please</html>");
    Bookshelf::Open();
    ASSERT_TRUE(Sees("通信に失敗しました"));
    EXPECT_FALSE(Sees("最近読んだストーリーはありません", 0));
    server_->ClearFault(CairnConfig::API_GET_BOOKSHELF);
    TapText("リトライ");
    ASSERT_TRUE(WaitUntil([] { return IsOpen(); }));
    EXPECT_TRUE(Sees("夜の話1"));
}

TEST_F(BookshelfTest, TheFirstVisitIgnoresThePreviousReadersFiltersAndSortOrder) {
    // If this filter were kept, stories without a coupon would be missing from the list, and the
    // check below would fail.
    Tacet::TcPermanentData::SetData("BOOKSHELF_SELECT_DISCOUNT_TYPE_Reading", "クーポン対象");
    Tacet::TcPermanentData::SetData("BOOKSHELF_SORT_Reading", "Ranking");
    Add("read_at", 3);
    Open();
    EXPECT_THAT(Rows("Reading"), ElementsAre("夜の話3", "夜の話2", "夜の話1"))
        << "the previous reader's sort order is deleted";
}

TEST_F(BookshelfTest, ScrollingToTheEndShowsTwentyMoreStories) {
    Add("bought_at", 45);
    Open(TAB::Purchased);
    ASSERT_THAT(Rows("Purchased"), SizeIs(20));
    EXPECT_EQ(Rows("Purchased").front(), "夜の話45");
    // Two steps are needed: 20 rows become 40, and the last step adds the remaining 5. MaxOffset
    // is read again each time, because the list grows with its rows.
    for (const std::size_t count : {40U, 45U}) {
        List().MoveTo(List().MaxOffset());
        EXPECT_TRUE(WaitUntil([count] { return Rows("Purchased").size() == count; }));
    }
    EXPECT_EQ(Rows("Purchased").back(), "夜の話1");
    TapText("購入順");
    TapText("新着順");
    EXPECT_THAT(Rows("Purchased"), SizeIs(20)) << "no story is listed twice";
}

TEST_F(BookshelfTest, TheScrollPositionIsRestoredOnlyOnTheSameList) {
    Add("bought_at", 45);
    Add("read_at", 45);
    Open(TAB::Purchased);
    List().MoveTo(List().MaxOffset());
    ASSERT_TRUE(WaitUntil([] { return Rows("Purchased").size() == 40; }));
    Wait(1);
    List().MoveTo(3000);
    // Reads the position back, so the comparison uses what the list has really taken.
    const float place = List().Offset();
    // Counted before the event, so that the wait below ends with a new request and not with an
    // earlier one.
    const std::size_t calls = CountCalls(CairnConfig::API_GET_BOOKSHELF);
    readerEvents->storyAdded.Fire();
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_BOOKSHELF) > calls; }));
    Wait(1);
    EXPECT_EQ(List().Offset(), place) << "reloading keeps the scroll position";

    BookshelfSceneController::Singleton()->OnTapStory(25);
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount > 0; }));
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    TapText("最近読んだ");
    Wait(1);
    // The old screen still counts as open for a moment. Waiting until this reference is empty
    // makes sure that the checks see the new screen. The leading :: is needed because gmock has a
    // testing::Ref as well.
    const ::Ref<BookshelfSceneController> last(BookshelfSceneController::Singleton());
    Bookshelf::Open();
    ASSERT_TRUE(WaitUntil([&last] { return !last && IsOpen(); }));
    EXPECT_EQ(List().Offset(), 0) << "another list starts at its top";
}

TEST_F(BookshelfTest, ATabOpenedFromAnotherScreenStartsAtItsTop) {
    Add("bought_at", 45);
    Add("read_at", 45);
    Open(TAB::Purchased);
    List().MoveTo(1000);
    BookshelfSceneController::Singleton()->OnTapStory(25);
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount > 0; }));
    CommonPopupManager::ClosePopup();
    Wait(1);
    const ::Ref<BookshelfSceneController> last(BookshelfSceneController::Singleton());
    // Unlike in the test above, the old screen still shows Purchased at this point, and the other
    // list is chosen by the call itself.
    Bookshelf::Open(TAB::Reading);
    ASSERT_TRUE(WaitUntil([&last] { return !last && IsOpen(); }));
    EXPECT_EQ(List().Offset(), 0);
}

TEST_F(BookshelfTest, ClosingTheFiltersKeepsTheScrollPosition) {
    Add("read_at", 20);
    Open();
    TapText("条件絞り込み");
    List().MoveTo(20);
    TapText("条件絞り込み");
    EXPECT_FLOAT_EQ(List().Offset(), 20);
}

TEST_F(BookshelfTest, FiltersSortOrderAndLayoutAreKeptForEachList) {
    Add("read_at", 30);
    // Marks stories 20 to 23. Story 20 belongs to the previous title, so the filter for title 21
    // leaves three.
    Add("marked_at", 4, 20);
    Open();
    TapText("後で読む");
    TapText("条件絞り込み");
    Tap(*Object::FindFirst<LabelButtonList>()->Host().Child("夜の題名21"));
    Wait(1);
    EXPECT_THAT(Rows("Bookmark"), SizeIs(3));
    TapText("後で読む登録順");
    TapText("人気順");
    Wait(1);
    EXPECT_THAT(Rows("Bookmark"), ElementsAre("夜の話23", "夜の話22", "夜の話21"));
    Tap("TileButton");
    EXPECT_FALSE(Object::Find("Conditions")->IsShown()) << "changing the layout closes the filters";
    BeginNewRun();
    // The restart has taken the window and the scene with it, so both are made again before the
    // bookshelf can open.
    Window::OpenInMemory({480, 854});
    Root();
    FetchCatalogueAndReader();
    // No tab is given, so the app has to return to the list that was open last.
    Open();
    EXPECT_THAT(Rows("Bookmark", "Tile"), ElementsAre("夜の話23", "夜の話22", "夜の話21"));
    EXPECT_EQ(ButtonText("Row/PullDown/Label"), "人気順");
    EXPECT_FALSE(Object::Find("Form")->Child("Tabs/Reading/New")->IsShown())
        << "the reader has seen this list";
    TapText("最近読んだ");
    Wait(1);
    EXPECT_THAT(Rows("Reading"), SizeIs(20)) << "each list has its own layout";
}

TEST_F(BookshelfTest, StoriesStayListedEvenIfTheirTitleLeavesTheCatalogue) {
    Add("bought_at", 25);
    Open(TAB::Purchased);
    // The titles vanish while 20 rows are shown. The other five rows, and then all the tiles, have
    // to be built without them.
    Catalogue::Load({{"m_title", Json::Array()}});
    List().MoveTo(List().MaxOffset());
    EXPECT_TRUE(WaitUntil([] { return Rows("Purchased").size() == 25; }));
    Tap("TileButton");
    EXPECT_THAT(Rows("Purchased", "Tile"), SizeIs(20));
}

TEST_F(BookshelfTest, TheStarTogglesAFavourite) {
    server_->ChangeUser(user_, [](Sample::User& user) {
        Sample::StatePart(user, "favourite_titles")["1"] = 1;
        Sample::StatePart(user, "favourite_characters")["6"] = 1;
    });
    Open(TAB::Favorite);
    const Object& star = *Object::Find("ListPanel")->Child("Favorite/Title/Cells")->Child(0UL)->Child("Star");
    const auto shows = [&star](const char* sprite) {
        return WaitUntil([&] { return star.Get<Sprite>()->PictureName() == sprite; });
    };
    Tap(star);
    EXPECT_TRUE(shows("icon_star_off"));
    Tap(star);
    EXPECT_TRUE(shows("icon_star_on"));
    // The server misses one call. The star must still reach its new state, without a second tap.
    server_->LoseCall(CairnConfig::API_TITLE_FAVORITE);
    Tap(star);
    EXPECT_TRUE(shows("icon_star_off")) << "the call is repeated";
    TapText("キャラ");
    EXPECT_TRUE(Sees("彼6"));
}

TEST_F(BookshelfTest, PopupsListNewStoriesAndFavouriteTitles) {
    EditUser().nickName = "みお";
    // Story 999 is not among the 60 stories of the catalogue, so two of the three notices remain.
    for (const int id : {3, 999, 8})
        EditHomeData().newStoryNoticeInfoList.push_back(Json::To<NewStoryNoticeInfoDto>(
            Json::Object{{"m_gstory_id", id}, {"caption", "雨の夜に"}, {"release_date", "2026-12-20"}}));
    Bookshelf::ShowNewStories();
    ASSERT_TRUE(Sees("みおさんのお気に入りストーリーが入荷しました。"));
    Wait(1);
    EXPECT_EQ(Popup("NewStoryNoticePopup")->Child("ScrollPanel/Grid")->ChildCount(), 2)
        << "only stories in the catalogue are listed";
    CommonPopupManager::ClosePopup();
    EditHomeData().newStoryNoticeInfoList.clear();
    Bookshelf::ShowNewStories();
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; })) << "without stories, no popup opens";

    // The value tells whether the title is a favourite, and 0 means no. Title 11 has its value as
    // a string and must be listed like title 1.
    EditUser().titleFavoriteList = {{"1", 1}, {"6", 0}, {"11", "1"}};
    CommonPopupManager::ShowPopup("Prefabs/Popup/FavoriteTitleListPopup");
    ASSERT_TRUE(Sees("夜の題名11"));
    TapText("本棚へ");
    ASSERT_TRUE(WaitUntil([] { return IsOpen(); }));
    // The favourites above were set only in the app. The bookshelf asks the server, where this
    // reader has none.
    EXPECT_TRUE(Sees("お気に入りのタイトルがありません"));
}

}  // namespace
