/*
 * Checks the reader's own page: its badges, the popups that open by themselves, clearing the
 * cache, the advertisement and copying the user ID. The page takes up its state when it opens, so
 * the tests first prepare the notices, session data, stored values or server replies and then call
 * Open. To see what a second visit shows, they go to the bookshelf and come back.
 */
#include "core/storage/file_utility.h"
#include "core/storage/prefs_data_key.h"
#include "platform/device/external_apps.h"
#include "platform/files/files.h"
#include "platform/web/web_view.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/story_run.h"

using namespace PrefsDataKey;
using Tacet::TcPermanentData::GetData, Tacet::TcPermanentData::SetData;

namespace {

class MyPageTest : public StoryRun {
protected:
    // The extra second after the page appears lets the rest of it settle, so that a check for
    // something hidden isn't made too early.
    void Open() {
        Go(SceneName::MyPageScene);
        ASSERT_TRUE(Arrives(SceneName::MyPageScene));
        ASSERT_TRUE(Sees("ショップ"));
        Wait(1);
    }
    static const Object& Entry(std::string_view name) { return *Object::Find("Entries")->Child(name); }
    // The banner is reached through the parent of a neighbour, which also finds it while it is
    // hidden.
    static const Object& Advertisement() { return *Object::Find("TesseraInfo")->Parent()->Child("Banner"); }
    // True once a web page has finished loading and its address contains the name. Without a page,
    // or while it loads, the wait goes on.
    static bool OpensPage(std::string_view name) {
        return WaitUntil([name] {
            const auto* page = Object::FindFirst<WebView>();
            return page && !page->IsLoading() && page->Address().find(name) != std::string::npos;
        });
    }
    static bool IsMarked(std::string_view name) { return Entry(name).Child("New")->IsShown(); }
};

TEST_F(MyPageTest, ShowsABadgeOnNewEntriesUntilTheyAreOpened) {
    // The badges depend on these values, so they are set before the page opens.
    homeNotices->CampaignLatestDate = "2026-12-01";
    homeNotices->ProfileImageBadgeFlag = true;
    Open();
    for (const char* name : {"News", "Campaign", "Survey", "Profile"}) EXPECT_TRUE(IsMarked(name)) << name;
    // Opening the page stores the latest campaign date, which is why the campaign has no badge on
    // the next visit.
    EXPECT_EQ(GetData(FOOTER_INFO_BADGE_DATE), "2026-12-01") << "the footer's badge has been seen";
    TapText("アンケート");
    ASSERT_TRUE(OpensPage("enquete.php"));
    Tap("ClosePageButton");
    // The badge is checked after the page has closed, when the entries are in view again.
    EXPECT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 0; }));
    EXPECT_FALSE(IsMarked("Survey"));

    // The test doesn't reset the profile's badge flag. It sets only the balloon's, which must take
    // the badge's place.
    EditHomeData().profileImageBallonFlag = true;
    Go(SceneName::BookshelfScene);
    ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    Open();
    for (const char* name : {"Campaign", "Survey"}) EXPECT_FALSE(IsMarked(name)) << name;
    EXPECT_FALSE(IsMarked("Profile")) << "the entry has a balloon instead of a badge";
    EXPECT_TRUE(Entry("Profile/Ballon").IsShown());
}

TEST_F(MyPageTest, TheSurveyEntryIsDisabledWithoutSurveys) {
    server_->Set("surveys", 0);
    Open();
    EXPECT_FALSE(IsMarked("Survey"));
    EXPECT_EQ(Entry("Survey").Get<Button>()->State(), ButtonState::Disabled);
}

TEST_F(MyPageTest, PendingNewsOpenAutomatically) {
    // The stored flag asks for the news once. Opening them sets it to "0", so the next visit stays
    // quiet.
    SetData(FOOTER_INFO_NEWS_POPUP_FLAG, "1");
    Open();
    EXPECT_TRUE(OpensPage("news_topics.php"));
    EXPECT_EQ(GetData(FOOTER_INFO_NEWS_POPUP_FLAG), "0");
    EXPECT_FALSE(IsMarked("News"));
}

TEST_F(MyPageTest, AStoryRequestedByAnotherScreenOpensOnlyOnce) {
    // This is how another screen asks for a story: a flag and the story's ID. The page has to
    // reset the flag, or the story would open again on each visit.
    SessionData::Set(SessionDataKey::STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(SessionDataKey::GSTORY_ID, kStory);
    Open();
    EXPECT_TRUE(Sees("高瀬 蓮 本編"));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::STORY_DETAIL_POPUP_FLAG), 0);
}

TEST_F(MyPageTest, OnlyTheFirstVisitAfterAFilmReopensItsStorysDetails) {
    // Here the ID itself is the request, and 0 means that there is none.
    SessionData::Set(SessionDataKey::MOVIE_GSTORY_ID, kStory);
    Open();
    EXPECT_TRUE(Sees("高瀬 蓮 本編"));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::MOVIE_GSTORY_ID), 0);
}

TEST_F(MyPageTest, ClearingTheDownloadsDeletesNothingElse) {
    const std::filesystem::path file = FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Weekly) / "a";
    // Write returns an error, so false means that the file was written.
    ASSERT_FALSE(Files::Write(file, "picture"));
    SetData(NEW_DISPLAY_NEWS, "2026-12-01");
    Open();
    // Scrolls the entry into view before it is tapped.
    Drag({240, 400}, {0, 380});
    TapText("キャッシュの削除");
    // Refusing comes first, while the file still exists, to show that the question alone deletes
    // nothing.
    TapText("いいえ");
    Wait(1);
    EXPECT_TRUE(std::filesystem::exists(file));
    TapText("キャッシュの削除");
    TapText("はい");
    EXPECT_TRUE(Sees("キャッシュの削除が完了しました"));
    EXPECT_FALSE(std::filesystem::exists(file));
    // A stored value isn't a download and has to survive.
    EXPECT_EQ(GetData(NEW_DISPLAY_NEWS), "2026-12-01");
}

TEST_F(MyPageTest, ALateAdvertisementDoesNotMoveThePage) {
    // Five seconds are longer than Open takes, so the page is complete before the advertisement
    // arrives.
    server_->Delay(CairnConfig::API_GET_ADVERTISEMENT, std::chrono::seconds(5));
    Open();
    EXPECT_FALSE(Advertisement().IsShown());
    const Object& last = *Object::Find("Link");
    // A copy of the position, while last refers to the living object, so the two can be compared
    // after the banner has appeared.
    const Vec3 place = last.WorldPosition();
    EXPECT_TRUE(WaitUntil([] { return Advertisement().IsShown(); }));
    EXPECT_EQ(last.WorldPosition(), place);
}

TEST_F(MyPageTest, AMissingAdvertisementTakesNoSpace) {
    // The first address has no picture path, and the second names a picture that doesn't exist.
    // Neither may leave an empty banner on the page.
    for (const char* picture : {"", "/contents/none.png"}) {
        const std::string address = server_->Address();
        server_->SetFault(
            CairnConfig::API_GET_ADVERTISEMENT, 200,
            Sample::Wire::Success({{"ad", {{"img_url", address + picture}, {"lead_url", address}}}}));
        Open();
        EXPECT_FALSE(Advertisement().IsShown()) << picture;
        // Leaves the page, so that the next round loads it with the other reply.
        Go(SceneName::BookshelfScene);
        ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    }
}

TEST_F(MyPageTest, CopiesTheUserId) {
    // Takes the place of the device's clipboard. The service owns this object, so the text is
    // written to a string that the test keeps.
    struct Clipboard : ExternalApps {
        std::string& copied;
        explicit Clipboard(std::string& text) : copied(text) {}
        void Copy(const std::string& text) override { copied = text; }
    };
    std::string copied;
    SetService<ExternalApps>(std::make_unique<Clipboard>(copied));
    Open();
    Drag({240, 300}, {0, 480}, 3);
    TapText("コピー");
    EXPECT_TRUE(Sees("コピーしました"));
    EXPECT_EQ(copied, ReaderId());
}

}  // namespace
