/*
 * Checks the popup that lists the stories, titles or bundles of a home block, and how it comes
 * back after a chapter. Show opens a list directly, while ShowAndRemember opens one that
 * HomeListPopups::ReopenAfterStory can restore with its scroll position. The tests of that path
 * scroll, tap a read button, set session values by hand where needed and then start
 * ReopenAfterStory. Catalogue and home data have to be in place before a list opens, since its
 * rows are built from them.
 */
#include "home/seemore/see_more.h"

#include <gmock/gmock.h>

#include "core/net/api_paths.h"
#include "core/storage/session_data.h"
#include "home/blocks/captions.h"
#include "home/seemore/home_list_popups.h"
#include "interfaces/storyflow.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/on_screen.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/popups/popup_panel.h"
#include "tests/home/home_block.h"
#include "tests/home/home_catalogue.h"
#include "tests/support/new_story.h"

using namespace SessionDataKey;
using testing::ElementsAre;

namespace {

using enum E_HomeLayoutType;

// The layout id that is passed to SeeMore. Home data written for the same list has to repeat it as
// hlid, or its stories aren't found.
constexpr int kLayout = 120;

class SeeMoreTest : public HomeCatalogueTest {
protected:
    // Looks the popup up on each call, so it also finds a reopened one. The popup must be open,
    // because the result is dereferenced unchecked.
    static const Object& List() { return *Popup("SeeMorePopup")->Child("ScrollPanel/ContentsTable"); }
    static ScrollView& Scroll() { return *Popup("SeeMorePopup")->First<ScrollView>(); }
    // A row is named after its entry's position in the list, not after its story, so story 5 in
    // {1, 2, 3, 4, 5} is row "4".
    static std::vector<std::string> Rows(const char* grid) {
        std::vector<std::string> names;
        for (const Object* row : List().Child(grid)->Children()) names.push_back(row->Name());
        return names;
    }
    // A popupId picks the header whose mpid is the same.
    void Show(const std::vector<int>& stories, int popupId = 0, const char* label = "夜に読む恋") {
        SeeMore::ShowSeeMorePopup(storyLayoutType, kLayout, Entries(stories), popupId, label);
        Wait(1);
    }
    // Takes the block's whole layout instead of its id, and is the way in for tests that reopen
    // the list.
    void ShowAndRemember(const std::vector<int>& stories) {
        SeeMore::ShowAndRemember(BlockContent(storyLayoutType, "夜に読む恋").layout, Entries(stories));
        Wait(1);
    }
    static void SetHomeData(const Json::Object& home) { EditHomeData().homeDataDao(home); }
};

TEST_F(SeeMoreTest, ListsAllStoriesOfABlockBelowItsHeader) {
    SetHomeData(
        {{"m_more_popup_header_list", {{{"mpid", 7}, {"img", ""}, {"text", "今夜は\u3000ゆっくり"}}}}});
    Show({1, 99, 2, 3, 4, 5}, 7);
    // Story 99 stands at position 1. Its row is left out, but the later rows keep their positions
    // instead of moving up.
    EXPECT_THAT(Rows("StoryGrid"), ElementsAre("0", "2", "3", "4", "5"))
        << "an unknown story's number is skipped";
    // The text contains an ideographic space and no line break, yet has to take two lines.
    EXPECT_EQ(List().Child("Header/Text")->Get<Label>()->LineCount(), 2);
    EXPECT_TRUE(Sees("夜に読む恋"));
}

TEST_F(SeeMoreTest, WithoutAHeaderTheListIsTaller) {
    Show({1, 2, 3, 4, 5, 6, 7}, 0, "");
    const float withoutHeader = Scroll().Get<Panel>()->ClipSize().y;
    // The first popup has to be gone before the next opens, because Scroll finds the popup by its
    // name.
    Tap("CloseButton");
    Wait(2);
    Show({1});
    EXPECT_GT(withoutHeader, Scroll().Get<Panel>()->ClipSize().y);
}

TEST_F(SeeMoreTest, TappingATitleOpensItsPage) {
    SeeMore::ShowSeeMorePopup(titleLayoutType, kLayout, Entries({0, 0}), 0, "はじめての方に");
    Wait(1);
    // Equal entries aren't merged: each gets a row of its own.
    EXPECT_THAT(Rows("TitleGrid"), ElementsAre("0", "1"));
    Tap(*List().Child("TitleGrid/0"));
    EXPECT_EQ(SessionData::Get<int>(TITLE_SCENE_TITLE_ID), 1);
}

TEST_F(SeeMoreTest, AnEmptyListOfBundlesShowsAMessage) {
    SeeMore::ShowSeeMoreBundlPopup(kLayout, 0);
    EXPECT_TRUE(Sees("販売中のセットはありません"));
}

TEST_F(SeeMoreTest, AStoryWithDiscountedChoicesSaysThatTheyAreOnSale) {
    SetStory(1, {{"plsflg", 1}, {"lcdr", 30}});
    Show({1});
    const Object& story = *List().Child("StoryGrid/0");
    // Text returns the label's source with its markup, hence the "[b]".
    EXPECT_EQ(story.Child("Remaining")->Get<Label>()->Text(), "[b]ハート選択肢SALE中！");
    EXPECT_FALSE(story.Child("ReadAloneButton")->IsShown());
}

TEST_F(SeeMoreTest, AStoryOnTheWebHasADetailsButtonAndNoRating) {
    SetStory(1, {{"st", 8}, {"fcid", 0}, {"link", "https://localhost/story"}});
    Show({1});
    const Object& story = *List().Child("StoryGrid/0");
    EXPECT_EQ(story.Child("ExchangeButton/Label")->Get<Label>()->Text(), "詳細を確認");
    EXPECT_FALSE(story.Child("Rating")->IsShown());
}

TEST_F(SeeMoreTest, AcquiringAStoryHidesItsPriceAndKeepsTheScrollPosition) {
    SetStory(5, {{"epn", 350}});
    Show({1, 2, 3, 4, 5, 6, 7, 8});
    Scroll().MoveTo(400);
    // Story 5 is the fifth entry, so its row is "4". The reference is kept across the purchase, so
    // the existing row has to be updated in place rather than replaced.
    const Object& price = *List().Child("StoryGrid/4/ExchangeButton");
    EXPECT_TRUE(price.IsShown());
    AddOwnedStory(5);
    EXPECT_FALSE(price.IsShown());
    EXPECT_EQ(Scroll().Offset(), 400);
}

TEST_F(SeeMoreTest, KeepsItsScrollPositionAfterAChapter) {
    server_->SetFault(CairnConfig::API_GET_SCRIPT, Sample::Fault::Silence);  // the chapter isn't needed
    ShowAndRemember({1, 2, 3, 4, 5, 6, 7, 8});
    Scroll().MoveTo(400);
    Tick();
    Tap(*List().Child("StoryGrid/4/ReadAloneButton"));
    // Tapping the read button sets this flag, which tells ReopenAfterStory that a story was
    // started from the list.
    EXPECT_EQ(SessionData::Get<int>(HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG), 1);
    Wait(2);
    // These two values ask for the popup of story 5 on top of the list. The flag is used up by
    // reopening, as the last check shows; otherwise the popup could open again later.
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(GSTORY_ID, 5);
    Caller().Start(HomeListPopups::ReopenAfterStory());
    Wait(1);
    EXPECT_NEAR(Scroll().Offset(), 400, 0.1);
    EXPECT_NE(Popup("StoryDetailPopup"), nullptr) << "the story's popup was open before";
    EXPECT_EQ(SessionData::Get<int>(STORY_DETAIL_POPUP_FLAG), 0);
}

TEST_F(SeeMoreTest, ALongListKeepsItsScrollPositionAfterAChapter) {
    server_->SetFault(CairnConfig::API_GET_SCRIPT, Sample::Fault::Silence);
    std::vector<int> stories(300);
    // Repeats the ids from 1 to kStories until 300 entries are filled: entry 0 is story 1, entry
    // kStories - 1 is story kStories, and entry kStories is story 1 again.
    for (std::size_t i = 0; i < stories.size(); ++i) stories[i] = static_cast<int>(i) % kStories + 1;
    ShowAndRemember(stories);
    Scroll().MoveTo(0.8f * Scroll().MaxOffset());
    // Read back from the list, so that the comparison uses the place that it really took and not
    // the computed one.
    const float place = Scroll().Offset();
    Tick();
    const std::vector<Object*> rows = List().Child("StoryGrid")->Children();
    // Which rows are visible at this place depends on the layout, so the test looks for one whose
    // read button can be tapped.
    const auto row = std::ranges::find_if(
        rows, [](const Object* each) { return OnScreen::FindTapArea(*each->Child("ReadAloneButton")); });
    ASSERT_NE(row, rows.end());
    Tap(*(*row)->Child("ReadAloneButton"));
    // The second round proves that a reopened list is remembered as well, and not just one that
    // the reader opened.
    for (int chapters = 1; chapters <= 2; ++chapters) {
        Wait(2);
        SessionData::Set(STORY_DETAIL_POPUP_FLAG, 1);
        SessionData::Set(GSTORY_ID, 5);
        Caller().Start(HomeListPopups::ReopenAfterStory());
        Wait(1);
        EXPECT_NEAR(Scroll().Offset(), place, 0.1) << chapters;
        // The list must be fully opaque again and hold all 300 rows, not only those near the saved
        // place.
        EXPECT_EQ(Scroll().Get<Panel>()->Alpha(), 1);
        EXPECT_EQ(List().Child("StoryGrid")->ChildCount(), stories.size());
        // Starts the story from its popup, which is open again.
        StoryFlow::Begin({.gstoryId = 5, .reopensStory = true});
    }
}

// The height of the picture above the list is only known when it is visible and loaded.
TEST_F(SeeMoreTest, AListBelowATallPictureKeepsItsScrollPositionAfterAChapter) {
    SetHomeData({{"m_more_popup_header_list",
                  {{{"mpid", 7}, {"img", "contents/bridge/gstory/1/a.png"}, {"text", ""}}}}});
    // A copy gets the popupId, so the block's own layout stays unchanged.
    MHomeLayoutDto layout = *BlockContent(storyLayoutType, "夜に読む恋").layout;
    layout.popupId = 7;
    SeeMore::ShowAndRemember(std::make_shared<MHomeLayoutDto>(layout), Entries({1, 2, 3, 4, 5, 6, 7, 8}));
    // The grid's y is negative below the top of the content: at -650, there are 650 units above
    // it.
    const auto above = [] { return -List().Child("StoryGrid")->Position().y; };
    // The height exceeds 600 only once the picture has loaded. Scrolling earlier would use a
    // distance that changes afterwards.
    ASSERT_TRUE(WaitUntil([&] { return above() > 600; }));
    Scroll().MoveTo(above() + 300);
    Tick();
    Tap(*List().Child("StoryGrid/3/ReadAloneButton"));
    Wait(2);
    Caller().Start(HomeListPopups::ReopenAfterStory());
    Wait(1);
    // Compares the place within the list, not the plain offset, since the picture may have another
    // height at this moment. With 650 above, the list was moved to 950; if only 50 are above it
    // now, 350 is the right offset.
    EXPECT_NEAR(Scroll().Offset() - above(), 300, 0.1);
}

TEST_F(SeeMoreTest, AListOpenedFromALinkReopensAfterAChapter) {
    const Json::Object layout{{"hlid", kLayout}, {"type", static_cast<int>(storyLayoutType)},
                              {"name", ""},      {"category", 0},
                              {"label", ""},     {"sort", 1},
                              {"img", ""},       {"icon", ""},
                              {"mpid", 0}};
    SetHomeData(
        {{"m_home_layout_list", {layout}}, {"m_home_layout_banner", {{{"hlid", kLayout}, {"gsid", 3}}}}});
    // ShowLinkedList takes no argument and finds the list through this id, so the layout and its
    // story have to be in the home data.
    SessionData::Set(HOME_SEEMORE_LAYOUT_ID, kLayout);
    Caller().Start(HomeListPopups::ShowLinkedList());
    Tap(*List().Child("StoryGrid/0/ReadAloneButton"));
    EXPECT_EQ(SessionData::Get<int>(HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG), 1);
}

TEST_F(SeeMoreTest, AReopenedListShowsItsCurrentStories) {
    // Opens and closes a list, replaces the block's stories by story 3 alone and reopens the list.
    // Returns how many rows it has then.
    const auto comesBackWith = [](const MHomeLayoutBannerDao::List& entries) {
        SeeMore::ShowAndRemember(BlockContent(storyLayoutType, "夜に読む恋").layout, entries);
        Tap("CloseButton");
        Wait(2);
        SetHomeData({{"m_home_layout_banner", {{{"hlid", kLayout}, {"gsid", 3}}}}});
        // Set by hand in place of a tap on a read button, because the list was closed before.
        SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG, 1);
        Caller().Start(HomeListPopups::ReopenAfterStory());
        Wait(1);
        const std::size_t count = Rows("StoryGrid").size();
        Tap("CloseButton");
        Wait(2);
        return count;
    };
    SetHomeData(
        {{"m_home_layout_banner", {{{"hlid", kLayout}, {"gsid", 1}}, {{"hlid", kLayout}, {"gsid", 2}}}}});
    // These entries come from the home data, so the list is built again from the new data: two
    // stories become one.
    EXPECT_EQ(comesBackWith(SeeMore::EntriesOf(kLayout)), 1);
    EXPECT_EQ(comesBackWith(Entries({1, 2})), 2) << "stories that the reader opened stay as they were";
}

TEST_F(SeeMoreTest, AListThatTheReaderClosedDoesNotReopen) {
    ShowAndRemember({1, 2});
    Tap("CloseButton");
    // Closing by hand has to clear the flag that marks the list as open, so that it isn't taken
    // for one that a story interrupted.
    EXPECT_EQ(SessionData::Get<int>(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG), 0);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(SeeMoreTest, OnlyTheNewHomeScreenListsNewReleases) {
    for (const bool isRenewed : {false, true}) {
        SessionData::Set(HOME_RENEWAL, isRenewed);
        SeeMore::ShowSeeMorePopup(NEW_RELEASE_STORY, kLayout, Entries({1}), 0);
        // The popup opens in both rounds with the same entry, but the old home screen leaves its
        // list empty.
        EXPECT_EQ(List().Child("StoryGrid")->ChildCount(), isRenewed ? 1 : 0);
        Tap("CloseButton");
        Wait(2);
    }
}

TEST_F(SeeMoreTest, ShowsAStorysOwnCaptionUntilTheCaptionForTheHomeScreenLoads) {
    SetStory(1, {{"message", "港町の灯り"}});
    SetStory(2, {{"message", "雪の朝"}});
    // The answer has a caption for story 1 only, so row "0" changes and row "1" has to keep the
    // story's own message.
    server_->SetFault(CairnConfig::API_GET_HOME_CAPTION, 200,
                      Sample::Wire::Success({{"caption_list", {{"1", "七年ぶりの夏"}}}}));
    SeeMore::ShowSeeMoreRecommendPopup(kLayout, {1, 2}, 0);
    const auto caption = [](const char* row) {
        return List().Child("StoryGrid")->Child(row)->Child("CaptionLabel")->Get<Label>()->Text();
    };
    // Checked without waiting, before the server's caption replaces the text.
    EXPECT_EQ(caption("0"), "港町の灯り");
    EXPECT_TRUE(WaitUntil([&] { return caption("0") == "七年ぶりの夏"; }));
    EXPECT_EQ(caption("1"), "雪の朝");
}

TEST_F(SeeMoreTest, LoadsListsThatTheHomeScreenHasNotLoaded) {
    const Json::Object held{{"hlid", 1}, {"type", 2}, {"name", ""}, {"category", 0}, {"label", "元の"},
                            {"sort", 1}, {"img", ""}, {"icon", ""}, {"mpid", 0}};
    SetHomeData({{"m_home_layout_list", Json::Array{held}}});
    // Both are copies of the held layout. The first keeps its id and differs in the label, the
    // second gets a new id.
    Json::Object again = held, added = held;
    again["label"] = "別の";
    added["hlid"] = 2;
    server_->SetFault(CairnConfig::API_GET_SEEMORE_INFO, 200,
                      Sample::Wire::Success({{"m_home_layout_list", Json::Array{again, added}},
                                             {"m_home_layout_banner", {{{"hlid", 2}, {"gsid", 3}}}}}));
    Finish(SeeMore::ShowLayout(2));
    // A layout that is already held wins over the server's: layout 1 keeps its label, while layout
    // 2 is added together with its one story.
    EXPECT_EQ(HomeData().mHomeLayoutDao->GetDtoListLayout(1)->displayLabel, "元の");
    EXPECT_THAT(Rows("StoryGrid"), ElementsAre("0"));
}

}  // namespace
