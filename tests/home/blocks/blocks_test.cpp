/*
 * Places the home's story blocks, mostly with stories of a small catalogue, and checks which
 * stories appear, how rows scroll, and what a tap opens, stores and reports. Make turns story
 * numbers into the entries of a block; Strip and List call it for a row and for a list. Numbers
 * such as 98 and 99 aren't in the catalogue and have to be left out. Changes to the user's data
 * are made before or after the block is placed, depending on whether the test is about building it
 * or about tapping it.
 */
#include <gmock/gmock.h>

#include "core/storage/prefs_custom_data.h"
#include "core/storage/session_data.h"
#include "home/blocks/story_container.h"
#include "home/blocks/story_list_container.h"
#include "home/blocks/taps.h"
#include "interfaces/storyflow.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "tests/home/home_block.h"
#include "tests/home/home_catalogue.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using testing::UnorderedElementsAre;

namespace {

using enum E_HomeLayoutType;

class HomeBlocksTest : public HomeCatalogueTest {
protected:
    // A chapter that was released just now.
    static ScenarioChoiceStoryDto NextChapter() {
        ScenarioChoiceStoryDto next;
        // Both times are the same, which already counts as released.
        next.nowTime = next.nextReleaseTime = "2024-05-01 12:00:00";
        next.nextChapterId = 3;
        next.chapterName = "第3話";
        next.firstScenarioId = 11;
        return next;
    }

    // Takes the name before the label, while BlockContent wants the label first. Both are strings,
    // so the compiler wouldn't notice if they were swapped.
    Object& Make(const char* layout, E_HomeLayoutType type, std::vector<int> stories, std::string name = "",
                 std::string label = "無料で読みはじめる") {
        HomeBlockContent content = BlockContent(type, std::move(label), std::move(name));
        for (const int story : stories) {
            MHomeLayoutBannerDto entry;
            entry.gstoryId = story;
            // Only this type of block gets a chapter to offer; in the others, the entry has
            // nothing but the story's id.
            if (type == scenarioChoiceStory) entry.scenarioChoiceDto = NextChapter();
            content.entries.push_back(std::make_shared<MHomeLayoutBannerDto>(entry));
        }
        Object& object = PlaceBlock(layout, content);
        Wait(0.3f);
        return object;
    }
    Object& Strip(std::vector<int> stories, std::string name = "") {
        return Make("Story", storyLayoutType, std::move(stories), std::move(name));
    }
    Object& List(std::vector<int> stories) {
        return Make("StoryList", storyListLayoutType, std::move(stories));
    }
    // The children are named after their position, so the names tell how many stories are shown
    // and whether numbers were skipped.
    static std::vector<std::string> Names(const Object& parent) {
        std::vector<std::string> names;
        for (const Object* child : parent.Children()) names.push_back(child->Name());
        return names;
    }
    // Reads the label "Story" of each cover. In the sale block, this label shows the discount
    // instead of the story's name.
    static std::vector<std::string> Stories(const Object& grid) {
        std::vector<std::string> names;
        for (const Object* child : grid.Children())
            names.push_back(child->Child("Story")->Get<Label>()->Text());
        return names;
    }
};

TEST_F(HomeBlocksTest, AListShowsTheFirstThreeStories) {
    // The limit of three applies before unknown stories are removed: 99, 2 and 3 are taken, 99 is
    // dropped, and the other two keep their numbers 1 and 2.
    const Object& list = List({99, 2, 3, 4, 5});
    const Object& rows = *list.Child("StoryGrid");
    EXPECT_THAT(Names(rows), ElementsAre("0001", "0002")) << "an unknown story's number is skipped";
    EXPECT_FALSE(rows.Child("0002/DisplayLabel")->IsShown());
    EXPECT_TRUE(rows.Child("0001/NewBand")->IsShown());
    EXPECT_FLOAT_EQ(rows.Child("0001/Rating/Filled")->Get<Sprite>()->Fill(), 0.7f);
}

TEST_F(HomeBlocksTest, ShowsTheNextFreeChapterUntilTheStoryIsBought) {
    EditUser().purchaseGstoryList.Add(2);
    // More stories than the block shows, which is 20 at most. All are story 1 except the second,
    // which is the one bought above.
    std::vector<int> stories(25, 1);
    stories[1] = 2;
    const Object& rows = *Make("StoryList", scenarioChoiceStory, stories).Child("StoryGrid");
    EXPECT_EQ(rows.ChildCount(), 20);
    const Object& button = *rows.Child("0000/ExchangeButton");
    EXPECT_EQ(button.Child("Label")->Get<Label>()->Text(), "第3話を無料で読む");
    // The chapter's name is part of the label, so the button has to be wider than its text.
    EXPECT_GT(button.Get<Widget>()->Size().x, button.Child("Label")->Get<Label>()->TextSize().x);
    // The bought story has no chapter to wait for and only gets a plain button to read it.
    EXPECT_EQ(rows.Child("0001/ReadAloneButton/Label")->Get<Label>()->Text(), "読む");
}

// The reader stopped in a chat, but the story begins as a visual novel.
TEST_F(HomeBlocksTest, RestartingAStoryOpensItsFirstChapter) {
    // The saved position is scenario 12, while the chapter data name 11 as the first. A restart
    // has to ignore the saved position and also its type, or the first chapter would open as a
    // chat.
    EditUser().gstoryContinueScenarioList["1"] = 12;
    EditUser().gstoryContinueChapterStoryTypeList["1"] = 1;
    Tap(*Make("StoryList", scenarioChoiceStory, {1}).Child("StoryGrid/0000/ReadButton"));
    TapText("はい");
    ASSERT_TRUE(Arrives(SceneName::SceneConnectScene));
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId, 11);
    EXPECT_FALSE(SessionData::Get<bool>(SessionDataKey::CHAT_STORY_FLAG));
}

TEST_F(HomeBlocksTest, AListWithoutAHeaderShowsAllStories) {
    Object& list = PlaceBlock("StoryList");
    // Here the container gets the numbers directly instead of a block's content. Unknown stories
    // are removed before the rows are numbered, so 98 and 99 leave no gaps and all five others are
    // shown.
    list.Get<StoryListContainer>()->SetHomeBannerNewStory({1, 98, 2, 3, 4, 99, 5}, {});
    EXPECT_THAT(Names(*list.Child("StoryGrid")), ElementsAre("0000", "0001", "0002", "0003", "0004"));
    EXPECT_FALSE(list.Child("ContentHeader")->IsShown());
}

TEST_F(HomeBlocksTest, CaptionsLoadAfterTheListOfStories) {
    // SetFault replaces the server's reply, here with a successful one. Captions are keyed by the
    // story's id as text, and story 2 has none.
    server_->SetFault(CairnConfig::API_GET_HOME_CAPTION, 200,
                      Sample::Wire::Success({{"caption_list", {{"1", "灯りのともる港町で"}}}}));
    const Object& rows = *List({1, 2}).Child("StoryGrid");
    // Reads the label anew on each call, as the text arrives later than the row.
    const auto caption = [&] { return rows.Child("0000/CaptionLabel")->Get<Label>()->Text(); };
    EXPECT_TRUE(WaitUntil([&] { return caption() == "灯りのともる港町で"; }));
    const auto calls = server_->Calls(CairnConfig::API_GET_HOME_CAPTION);
    ASSERT_THAT(calls, SizeIs(1));
    // Both stories are requested in a single call. The extra parentheses keep the macro from
    // splitting the array at its comma.
    EXPECT_EQ(calls[0].fields.at("gstory_id"), (Json::Array{1, 2}));
}

// The reader may switch to another tab before the captions load.
TEST_F(HomeBlocksTest, CaptionsLoadEvenIfTheReaderSwitchesTabs) {
    server_->SetFault(CairnConfig::API_GET_HOME_CAPTION, 200,
                      Sample::Wire::Success({{"caption_list", {{"1", "灯りのともる港町で"}}}}));
    // The reply is held back, so it is still on its way when the block is hidden one frame after
    // it was filled. It arrives during the second in which the block is invisible.
    server_->Delay(CairnConfig::API_GET_HOME_CAPTION, std::chrono::milliseconds(300));
    Object& block = PlaceBlock("StoryList");
    block.Get<StoryListContainer>()->SetHomeBannerNewStory({1}, {});
    Tick();
    block.SetShown(false);
    Wait(1);
    block.SetShown(true);
    EXPECT_EQ(block.Child("StoryGrid/0000/CaptionLabel")->Get<Label>()->Text(), "灯りのともる港町で");
}

TEST_F(HomeBlocksTest, ScrollingARowOfSixStoriesSnapsToACover) {
    // Of nine numbers, 99 is dropped and the next six stories are shown, numbered without a gap.
    Object& block = Strip({1, 2, 99, 3, 4, 5, 6, 7, 8});
    EXPECT_THAT(Names(*block.Child("BannerGridPanel/BannerGrid")),
                ElementsAre("01", "02", "03", "04", "05", "06"));
    const auto& strip = *block.First<ScrollView>();
    // Taken once, as a place on the screen, so every drag starts at the same point however far the
    // row has moved.
    const Vec2 start = PlaceOf(*block.Child("BannerGridPanel/BannerGrid/02"));
    const auto drag = [&](float way) {
        Drag(start, {way, 0});
        Wait(1);
        return std::round(strip.Offset());
    };
    // Each drag continues from where the last one ended. The covers are 152 apart, which gives the
    // stops 0, 152 and 304; the row ends at 444, before the next multiple. A row goes on in the
    // direction of the drag: 60 back from 444 would be 384, which is closer to 444, but it stops
    // at 304.
    EXPECT_EQ(drag(-60), 152);
    EXPECT_EQ(drag(-200), 444) << "stops at the end";
    EXPECT_EQ(drag(60), 304);
    EXPECT_EQ(drag(200), 0);
}

TEST_F(HomeBlocksTest, AShortRowIsAlignedLeft) {
    const auto first = [](const Object& block) {
        return PlaceOf(*block.Child("BannerGridPanel/BannerGrid/01")).x;
    };
    // A row of five gives the left edge with which the short one is compared.
    const float left = first(Strip({1, 2, 3, 4, 5}));
    Object& block = Strip({1, 2});
    EXPECT_FLOAT_EQ(first(block), left);
    // Two covers leave nothing to scroll, so even a long drag must not move them.
    Drag(PlaceOf(*block.Child("BannerGridPanel/BannerGrid/01")), {-100, 0});
    EXPECT_FLOAT_EQ(first(block), left);
}

TEST_F(HomeBlocksTest, RecommendsRecentlyOpenedStories) {
    // Each call adds a story to the same key instead of replacing the last one. The most recent
    // comes first, so 5, 1, 2 is shown as 2, 1, 5.
    for (const int story : {5, 1, 2}) PrefsCustomData::Set("RECCOMEND_DATA", story);
    // The name "Recommend" makes the row use the stored stories. The 7 passed here doesn't appear.
    const Object& block = Strip({7}, "Recommend");
    EXPECT_THAT(Stories(*block.Child("BannerGridPanel/BannerGrid")),
                ElementsAre("夏の終わり編2", "夏の終わり編1", "夏の終わり編5"));
}

TEST_F(HomeBlocksTest, TheSaleBlockHidesStoriesWhoseSaleHasEnded) {
    // The discount is the difference between the two prices: 500 - 300 = 200 points. Story 2 has
    // no second price and thus no discount, so it is hidden although it is in the list.
    SetStory(1, {{"epn", 300}, {"sbepn", 500}});
    SetStory(2, {{"epn", 500}});
    EditHomeData().saleStoryIdList = {1, 2};
    const Object& block = PlaceBlock("SaleStory", BlockContent(SALE, ""));
    EXPECT_THAT(Stories(*block.Child("BannerGridPanel/BannerGrid")), ElementsAre("200ptOFF"));
}

TEST_F(HomeBlocksTest, ATappedStoryOpensAndIsReportedToTheServer) {
    // Tab 2 shows up in both reports as category_type=2 and in the route as FREE_TAB_STORY,
    // followed by the block's label.
    SessionData::Set(SessionDataKey::TAPLOG_HOME_TAB_ID, 2);
    Tap(*List({1}).Child("StoryGrid/0000/Jacket"));
    EXPECT_NE(Popup("StoryDetailPopup"), nullptr);
    EXPECT_EQ(SessionData::Get<std::string>(SessionDataKey::EVENT_LOG_STORY_DETAL_ROUTE),
              "FREE_TAB_STORY=無料で読みはじめる");
    std::vector<std::string> lines;
    // One tap causes two calls, one for the tap and one for the popup. They may arrive in either
    // order, so the lines are compared without regard to it.
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_LOG_CALL) == 2; }));
    for (const auto& call : server_->Calls(CairnConfig::API_LOG_CALL))
        lines.emplace_back(call.fields.at("content").as_string());
    EXPECT_THAT(lines, UnorderedElementsAre(
                           HasSubstr("category_type=2 : layout_type=15 : home_layout_id=120 : layout_name= : "
                                     "param_id=1 : param_value=夏の終わり編1"),
                           HasSubstr("GSTORYPOPUP_FROM_HOME : category_type=2 : gstory_id=1")));
}

TEST_F(HomeBlocksTest, ATapOnAnItemIsLoggedWithItsIdAndName) {
    MHomeLayoutBannerDto entry;
    entry.gstoryId = 1;
    entry.titleId = 77;  // not in the catalogue
    MAnnounceBannerDto banner;
    banner.homeAnounceId = 5;
    banner.imgUrl = "banners/rain.v2.png";
    MFeatureGroupDto tile;
    tile.groupId = 9;
    tile.imageFileName = "tiles/night.png";
    DailyFreeListDto meeting;
    meeting.dailyFreeId = 4;
    meeting.name = "蓮";
    // A single item holds all four records at once. The type of its layout decides which of them
    // is reported.
    auto& item = *Root()->Add<HomeLayoutBannerItem>();
    // The parameter's type is a const reference; decay_t reduces it to the record's own type, so
    // that each record is passed to Init as what it is. The type given here is replaced in the
    // loop below.
    const auto keep = [&item](const auto& record) {
        item.Init(std::make_shared<const std::decay_t<decltype(record)>>(record), rankingLayoutType);
    };
    keep(entry), keep(banner), keep(tile), keep(meeting);
    // Id and name are joined by a space, so a lone space means that both are empty. That happens
    // for the unknown title 77 and for types that have no record here. Only the last extension is
    // cut off: rain.v2.png becomes rain.v2.
    const std::pair<E_HomeLayoutType, const char*> cases[] = {
        {storyLayoutType, "1 夏の終わり編1"},
        {titleLayoutType, " "},
        {miniScrollBannerLayoutType, "5 rain.v2"},
        {featureStoryLayoutType, "9 night"},
        {dailyFreeLayoutType, "4 蓮"},
        {bundleLayoutType, " "},
        {rankingLayoutType, " "},
    };
    for (const auto& [type, named] : cases) {
        item.Init(type);
        const HomeTaps::Param param = HomeTaps::GetParam1(item);
        EXPECT_EQ(param.idKey + " " + param.idValue, named) << static_cast<int>(type);
    }
}

TEST_F(HomeBlocksTest, TheReadButtonUsesTheLatestReadingPosition) {
    const Object& list = List({1});
    // Changed only after the list was built, so the test fails if the button keeps the position
    // from that moment instead of looking it up when tapped.
    EditUser().gstoryContinueScenarioList["1"] = 12;
    Tap(*list.Child("StoryGrid/0000/ReadAloneButton"));
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId, 12);
    EXPECT_EQ(Scenes::Active(), "SceneConnectScene");
}

}  // namespace
