/*
 * Drives the keyword search through the screen as a reader would: typing, tapping tags and tabs,
 * pulling the list and scrolling. The fixture opens the search in one of three places and leaves
 * it on the keyword tab, and the tests then wait for a number of result rows. Searches() counts
 * the requests the server received, which shows when a result came from the cache or when a
 * request was left out. A separate fixture at the end tests the loading of tags without these
 * places.
 */
#include <gmock/gmock.h>

#include "home/opening/side_panel.h"
#include "home/opening/story_panel.h"
#include "interfaces/search.h"
#include "platform/draw/display.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/on_screen.h"
#include "search/data/search_result_dao.h"
#include "search/screen/ui_controller.h"
#include "shared/home/search_tag_dao.h"
#include "shell/header/home_tabs.h"
#include "tests/search/search_screen.h"
#include "tests/support/catalogue.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

// Runs each test on the search's own screen and in both homes.
class SearchTest : public SearchScreen, public testing::WithParamInterface<SceneName> {
protected:
    static constexpr int kOlderTab = 1, kRenewedTab = 6;  // the search's tab in each home

    // GetParam() is static, so it can be used here before the base class with the parameter is
    // constructed. MainScene stands for the renewed home.
    SearchTest() : SearchScreen(GetParam() == SceneName::MainScene) {
        const bool isScene = GetParam() == SceneName::SearchTop;
        SessionData::Set(SessionDataKey::SEARCHTOP_TAB, SearchTop::DefaultTab::search);
        SessionData::Set(SessionDataKey::HOME_SELECT_TAB,
                         GetParam() == SceneName::MainScene ? kRenewedTab : kOlderTab);
        // Both homes open as HomeScene; the server's setting and the stored tab make the
        // difference between them.
        Go(isScene ? SceneName::SearchTop : SceneName::HomeScene);
        // A constructor can't use ASSERT_TRUE, which returns from the function, so a failure here
        // doesn't stop the test.
        EXPECT_TRUE(Sees("キーワード"));
        Wait(1);
        if (IsOnTitles()) TapText("キーワード\nから探す");
        EXPECT_TRUE(Sees("#冬"));
    }

    static bool IsOnTitles() {
        const Object* titles = Object::Find("Titles");
        return titles && titles->IsActive();
    }
    static Object& Results() { return *Object::Find("Results"); }
    // Rows without a "Texts/Name" are skipped, so the size of the result is the number of named
    // results.
    static std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const Object* row : Results().Child("Found/Rows")->Children())
            if (const Object* name = row->Child("Texts/Name")) names.push_back(name->Get<Label>()->Text());
        return names;
    }
    // Waits for exactly this number. A count of 0 is met at once by a list that is still empty, so
    // it doesn't show by itself that a search has ended.
    static bool HasResults(std::size_t count) {
        return WaitUntil([count] { return Names().size() == count; });
    }
    // Scrolls to the end of the list and pulls it further.
    static void Pull() {
        // Waits until nothing lies over the form, as during a call, so that the drag reaches the
        // list.
        ASSERT_TRUE(IsInReach(In("SearchForm", "SearchBox")));
        auto& list = *Results().Get<ScrollView>();
        list.MoveTo(list.MaxOffset());
        Tick();
        Drag({240, 300}, {0, 40});
        Wait(1);
    }
    // Types into the field without clearing it first.
    static void TypeAndSearch(const std::string& words) {
        TapInReach(In("SearchForm", "SearchBox"));
        Type(words);
        TapInReach(In("SearchForm", "SearchBox/SearchButton"));
    }
};
// The first argument is empty, so the test names have no prefix; the function names each run after
// its scene instead of a number.
INSTANTIATE_TEST_SUITE_P(, SearchTest,
                         testing::Values(SceneName::SearchTop, SceneName::HomeScene, SceneName::MainScene),
                         [](const auto& info) { return std::string(EnumName(info.param)); });

TEST_P(SearchTest, TheSearchFieldStaysBelowTheHeaderAfterAResize) {
    // Measures from the header down to the search box, so the test doesn't depend on the height of
    // the screen.
    const auto distance = [] {
        return PlaceOf(*Object::Find("HeaderFooterPanel")->Child("Header")).y -
               PlaceOf(In("SearchForm", "SearchBox")).y;
    };
    const float before = distance();
    Display::SetSize({480, 1040});
    Wait(1);
    EXPECT_NEAR(distance(), before, 1);
}

TEST_P(SearchTest, FindsStoriesPageByPage) {
    TypeAndSearch("夜の話");
    ASSERT_TRUE(HasResults(10));
    EXPECT_EQ(Names().front(), "夜の話25");
    EXPECT_EQ(Results().Child("Found/HeaderLabel")->Get<Label>()->Text(), "ストーリー");
    Pull();
    ASSERT_TRUE(HasResults(20));
    Pull();
    ASSERT_TRUE(HasResults(25));
    Pull();
    // The 25 stories come as 10, 10 and 5. The short third page doesn't end the list: a fourth
    // request returns nothing, and the pull after it sends none.
    ASSERT_TRUE(WaitUntil([this] { return Searches() == 4; }));
    Pull();

    Results().Get<ScrollView>()->MoveTo(0);  // shows the tags again
    Tick(2);
    TapInReach(*Object::Find("#冬"));
    ASSERT_TRUE(HasResults(10));
    // Four requests for the pages and one for the tag. A request from the last pull would make it
    // six.
    EXPECT_EQ(Searches(), 5) << "no request follows the empty last page";
    EXPECT_EQ(Names().front(), "夜の話24");
    TapText("★をつけた人が多い順 ▼");
    TapText("最新順 ▼");
    // Title 1 is the newest but has an odd number, so title 2 is the newest with the tag. The list
    // may be empty while it reloads, hence the check before front().
    ASSERT_TRUE(WaitUntil([] { return !Names().empty() && Names().front() == "夜の話2"; }));
    TapText("キャラ");
    EXPECT_TRUE(HasResults(0)) << "no character's name contains the word";
    EXPECT_TRUE(Sees("条件に合うキャラがありません"));
    EXPECT_TRUE(Results().Child("Found/HeaderLabel")->IsActive());
    TapText("ストーリー");
    ASSERT_TRUE(HasResults(10));
    // Both tabs have been searched with these words, tag and order by now, so switching between
    // them must not add a request.
    const std::size_t calls = Searches();
    TapText("キャラ");
    TapText("ストーリー");
    ASSERT_TRUE(HasResults(10));
    EXPECT_EQ(Searches(), calls) << "all results are in the cache";

    TapText("夜の話2");
    EXPECT_TRUE(WaitUntil([] { return Popup("StoryDetailPopup") != nullptr; }));
    EXPECT_EQ(SessionData::Get<std::string>(SessionDataKey::EVENT_LOG_STORY_DETAL_ROUTE), "SEARCH_STORY");
}

TEST_P(SearchTest, SaysThatNothingWasFoundOnlyAfterASearch) {
    // Pulling the list without having searched must not show the message for a search without
    // results.
    Pull();
    EXPECT_FALSE(Sees("条件に合うストーリーがありません", 0));
}

TEST_P(SearchTest, ADragBeforeASearchDoesNotLoadMoreResults) {
    TypeAndSearch("夜の話");
    ASSERT_TRUE(HasResults(10));
    Drag({240, 300}, {0, 40}, 20);
    TypeAndSearch("25");
    // The field still holds the earlier words, so the search is for "夜の話25". One story has that
    // name but no character does, whereas "25" alone would find the character 彼25.
    ASSERT_TRUE(HasResults(1)) << "so short that the list is at its end";
    TapText("キャラ");
    EXPECT_TRUE(Sees("条件に合うキャラがありません"));
    // One request for each of the two searches and one for the character tab. A page still pending
    // from the drag would add a fourth.
    EXPECT_EQ(Searches(), 3);
}

TEST_P(SearchTest, RecommendationsAppearOnlyOnTheStoryTab) {
    // The reference is kept while the tabs change, so the test follows one and the same object.
    const Object& recommended = *Results().Child("Found/Recommend");
    EXPECT_TRUE(recommended.IsActive());
    TapText("タイトル");
    Wait(1);
    EXPECT_FALSE(recommended.IsActive());
    EXPECT_FALSE(Results().Child("Found/EmptyLabel")->IsActive()) << "shown only after a search";
    TapText("ストーリー");
    EXPECT_TRUE(recommended.IsActive());
    Wait(1);
}

TEST_P(SearchTest, TheNewHomeScreenHidesRatingsOfStoriesWithoutReviews) {
    const auto story =
        Catalogue::Story(25, 25, {{"cid", 25}, {"st", MGstoryDao::TYPE_NO_REVIEW}, {"name", "夜の話25"}});
    // Story ids are ten times the title's, so "250" is the story of title 25. The entry gives it
    // the type without reviews.
    Catalogue::Load({{"m_gstory", {{"250", story}}}});
    const auto isRated = [] {
        // With a single result, the last child is its row.
        return Results().Child("Found/Rows")->Children().back()->Child("Rating")->IsShown();
    };
    TypeAndSearch("25");
    ASSERT_TRUE(HasResults(1));
    EXPECT_EQ(isRated(), GetParam() != SceneName::MainScene);
    TapText("キャラ");
    ASSERT_TRUE(Sees("彼25"));
    // The type belongs to the story, so the character's row keeps its rating in the renewed home
    // as well.
    EXPECT_TRUE(isRated());
}

TEST_P(SearchTest, TypingATagSelectsItsButton) {
    // Mixes a full-width ＃ and an ideographic space with the plain ones. #冬 has a button and moves
    // there from the field; #秋 has none and stays in the text, and no title carries it.
    TypeAndSearch("＃冬　#秋 夜");
    ASSERT_TRUE(HasResults(0));
    ASSERT_TRUE(WaitUntil([] { return Object::Find("#冬")->Get<LabelButton>()->IsChosen(); }));
    auto* field = In("SearchForm", "SearchBox").Get<InputField>();
    EXPECT_EQ(field->Text(), "#秋 夜");
    field->SetText("");
    // The tag alone is searched now. Twelve titles carry it, and the first page holds ten.
    ASSERT_TRUE(HasResults(10)) << "clearing the field keeps the tag";
    TapInReach(*Object::Find("#冬"));
    EXPECT_TRUE(HasResults(0));
    EXPECT_FALSE(Object::Find("#冬")->Get<LabelButton>()->IsChosen());
    // The first search and the one for the tag alone. Releasing the button leaves neither words
    // nor tags, so the list is emptied without a third request.
    EXPECT_EQ(Searches(), 2) << "an empty form isn't sent";
}

TEST_P(SearchTest, AFailedSearchCanBeRetried) {
    server_->SetFault(CairnConfig::API_SEARCH_RESULT, Sample::Fault::InternalError);
    TypeAndSearch("夜");
    ASSERT_TRUE(Sees("通信に失敗しました"));
    EXPECT_TRUE(Names().empty());
    // The fault has to go before the retry, which would otherwise fail in the same way.
    server_->ClearFault(CairnConfig::API_SEARCH_RESULT);
    TapText("リトライ");
    EXPECT_TRUE(HasResults(10));
    TakeWarnings();
}

TEST_P(SearchTest, TappingATagOfATitleStartsOneSearch) {
    TypeAndSearch("夜");
    ASSERT_TRUE(HasResults(10));
    const std::size_t calls = Searches();
    // The argument is the id of a tag in the catalogue: 1 is #冬.
    SearchTop::UIController::Singleton()->Tab_SwithToSearchTitle(1);
    ASSERT_TRUE(WaitUntil([] { return !Names().empty() && Names().front() == "夜の題名24"; }));
    // Leaves time for a second request to arrive, which the count below would then reveal.
    Wait(1);
    const auto all = server_->Calls(CairnConfig::API_SEARCH_RESULT);
    ASSERT_EQ(all.size(), calls + 1);
    EXPECT_EQ(all.back().fields.at("tags"), Json::Array{"#冬"});
    EXPECT_EQ(all.back().fields.at("category"), 1);
}

TEST_P(SearchTest, ReopensOnItsDefaultTab) {
    // The older home returns to the list of titles, the renewed one to the keywords. The search's
    // own scene has no tabs to leave by, so nothing is checked there.
    if (GetParam() == SceneName::HomeScene) {
        TapText("無料");
        Wait(1);
        TapText("探す");
        Wait(1);
        EXPECT_TRUE(IsOnTitles());
    } else if (GetParam() == SceneName::MainScene) {
        TapText("タイトル\nから探す");
        EXPECT_TRUE(Sees("夜の題名1"));
        TapText("home");
        // The home's tabs can be used when its first page is shown.
        EXPECT_TRUE(WaitUntil([] { return *HomeTabs::nowSelectTab == HomeTabs::TAB::FEATURE; }));
        TapText("探す");
        EXPECT_TRUE(Sees("#冬"));
        EXPECT_FALSE(IsOnTitles());
    }
}

TEST_P(SearchTest, TheLastResultIsNotCoveredByTheStoryPanel) {
    // The panel belongs to the homes; in the search's own scene the test ends here.
    if (!HomeScreen::Singleton()) return;
    TypeAndSearch("夜の話");
    ASSERT_TRUE(HasResults(10));
    OpenSidePanel<ContinueStoryPanel>("ContinueStoryPanel", "Footer")->SetData({.name = "夜の話1"}, [] {});
    Wait(1);
    auto& list = *Results().Get<ScrollView>();
    // The end of the list is read after the panel has opened, so any room the list makes for it
    // counts.
    list.MoveTo(list.MaxOffset());
    Wait(1);
    EXPECT_FALSE(
        OnScreen::IsCovered(*Results().Child("Found/Rows")->Children().back()->Child("Texts/Caption")));
}

TEST_P(SearchTest, TheTopButtonReturnsToTheFirstResult) {
    const Object* link = Object::Find("TopLinkButton");
    if (!link) return;  // only the home screens have this link
    TypeAndSearch("夜の話");
    ASSERT_TRUE(HasResults(10));
    Wait(1);
    Touches::Press(0, {240, 300});
    Tick();
    Touches::Move(0, {240, 500});
    // The finger is still down, so the link must stay hidden however long the drag lasts.
    Wait(6);
    EXPECT_EQ(TweenAlpha::CurrentValue(*link), 0) << "hidden during a drag";
    Touches::Release(0, {240, 500});
    Wait(6);
    const auto& list = *Results().Get<ScrollView>();
    // The finger moved the list by up to 200. An offset above 100 proves that it scrolled, so that
    // the return to the top below means something.
    EXPECT_GT(list.Offset(), 100);
    Tap(*link->Child("TopLinkButtonBase"));
    Wait(1);
    EXPECT_LT(list.Offset(), 1);
}

// Has no parameter, so its test runs once and not for each scene.
class SearchTags : public SearchScreen {};

TEST_F(SearchTags, AreRequestedOnceForSimultaneousCallers) {
    const auto calls = [this] { return CountCalls(CairnConfig::API_SEARCH_TAGS); };
    // The first caller is started but not awaited, so the second one arrives while the request is
    // under way and must share it.
    Caller().Start(SearchTagDao::Using());
    Finish(SearchTagDao::Using());
    EXPECT_THAT(SearchTagDao::Tags(), SizeIs(2));
    EXPECT_EQ(calls(), 1);
    // Title 2 is even and has the winter tag. Title 3 is odd, and the other tag belongs to title 1
    // alone.
    EXPECT_EQ(SearchTagDao::GetTitleTagList(2).front().name, "#冬");
    EXPECT_TRUE(SearchTagDao::GetTitleTagList(3).empty());
    // Drops the loaded tags, so the next use sends a second request.
    SearchTagDao::Reset();
    Finish(SearchTagDao::Using());
    EXPECT_EQ(calls(), 2);
}

}  // namespace
