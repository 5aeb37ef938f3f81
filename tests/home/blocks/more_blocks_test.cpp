/*
 * Checks the home's other kinds of blocks: which of them vanish when empty, how they size their
 * pictures, how many stories they show, and how reviews and bookmarks behave. The stories reach a
 * block in one of three ways: as entries of its content, through the home's data objects that a
 * test fills with JSON in the server's form, or through a server reply that is loaded first. In
 * each case the data are set before the block is placed. Entries and SetStory work on the
 * catalogue's stories; 99 stands for one that isn't in it.
 */
#include <gmock/gmock.h>

#include "core/storage/session_data.h"
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/blocks/reviews/home_recommend_popup.h"
#include "home/data/feature_tab_dao.h"
#include "home/data/home_free_layout_dao.h"
#include "home/data/new_tab_dao.h"
#include "interfaces/storyflow.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/home/home_block.h"
#include "tests/home/home_catalogue.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

using enum E_HomeLayoutType;

// Builds a list of stories as the server sends it. The order is kept, and so are duplicates, which
// some tests use to get a long list.
Json::Array Ids(const std::vector<int>& stories) {
    Json::Array list;
    for (const int id : stories) list.push_back({{"gsid", id}, {"hlid", 120}, {"tid", 1}});
    return list;
}

// The names of the stories in a block, in their order.
std::vector<std::string> Names(const Object& block, const char* label = "Story") {
    // In sale blocks the label "Story" shows the discount, so the result may hold texts such as
    // "30%OFF".
    std::vector<std::string> names;
    for (const auto* text : block.All<Label>())
        if (text->Host().Name() == label) names.push_back(text->Text());
    return names;
}

class HomeBlockTypesTest : public HomeCatalogueTest {
protected:
    // Returns a plain reference after a short wait, so it only suits blocks that stay. Tests of
    // blocks that may remove themselves call PlaceBlock and keep a Ref.
    static Object& Place(const char* layout, E_HomeLayoutType type, const std::vector<int>& stories = {}) {
        HomeBlockContent content = BlockContent(type, "夜に読む恋");
        content.entries = Entries(stories);
        Object& block = PlaceBlock(layout, content);
        Wait(0.3f);
        return block;
    }
    static bool HasLink(const Object& block) { return block.Child("ContentHeader/MoreStory")->IsShown(); }
    // Replaces the server's reply, waits until the reviews are loaded, and only then places the
    // block, which gets no entries of its own. A story's number is also used as the id of its
    // review, so cards and stories are easy to match.
    Object& PlaceReviews(const std::vector<int>& stories) {
        Json::Array reviews;
        for (const int story : stories)
            reviews.push_back({{"u_story_review_id", story},
                               {"m_gstory_id", story},
                               {"m_title_id", 1},
                               {"review_title", "泣いた"},
                               {"review_comment", ""},
                               {"like_count", 0},
                               {"rating_number", 5},
                               {"story_title", ""},
                               {"story_icon_url", ""},
                               {"review_get_type", 2}});
        server_->SetFault(CairnConfig::API_GET_HOME_RECOMMEND, 200,
                          Sample::Wire::Success({{"recommend_review_list", reviews}}));
        Finish(HomeRecommendDao::Using());
        return Place("HomeRecommend", homeRecommend);
    }
    // The name selects which of the server's lists is filled, and thereby which block shows the
    // stories.
    static void SetFreeStories(const char* list, const std::vector<int>& stories) {
        EditHomeFreeData().homeFreeDataDao({{list, Ids(stories)}});
    }
};

TEST_F(HomeBlockTypesTest, SomeBlocksDisappearIfTheyAreEmpty) {
    const std::pair<const char*, E_HomeLayoutType> kinds[] = {
        {"CaptionTitle", titleWithCaptionLayoutType}, {"DailyFree", dailyFreeLayoutType},
        {"HighlyRecommend", newLayoutType},           {"HomeRecommend", homeRecommend},
        {"PastReleaseStory", pastReleaseLayoutType},  {"SaleStory", SALE},
        {"NewReleaseStory", NEW_RELEASE_STORY},       {"SelectRecommend", SELECT_RECOMMEND}};
    for (const auto& [layout, type] : kinds) {
        // A Ref becomes empty when its object is destroyed, so it can still be asked after the
        // block has removed itself. A plain reference would be left dangling.
        const Ref<Object> block = &PlaceBlock(layout, BlockContent(type, "夜に読む恋"));
        Wait(0.1f);
        EXPECT_FALSE(block) << layout;
    }
}

TEST_F(HomeBlockTypesTest, ABlockWithoutAPictureMovesItsTextUp) {
    // The first case names no picture at all. In the second, the picture turns out to be missing
    // only when it is loaded, so the result has to be waited for.
    for (const char* file : {"", "nowhere.png"}) {
        HomeBlockContent content = BlockContent(image, "夜に読む恋", "読み終えると、");
        // The content shares its layout as const, so it is copied, changed and put back as a new
        // object.
        MHomeLayoutDto layout = *content.layout;
        layout.bannerImagePath = file;
        content.layout = std::make_shared<const MHomeLayoutDto>(layout);
        Object& block = PlaceBlock("Image", content);
        const Object &picture = *block.Child("Picture"), &text = *block.Child("Text");
        EXPECT_TRUE(WaitUntil([&] { return !picture.IsShown(); })) << file;
        // Larger values are higher up.
        EXPECT_GT(text.Position().y, -100) << "the text moves into the picture's place";
        block.DestroyNow();
    }
}

TEST_F(HomeBlockTypesTest, ACharacterWithoutAPictureShowsTheirName) {
    DailyFreeListDto character;
    character.name = "高瀬 蓮";
    for (const char* file : {"", "nowhere.png"}) {
        character.imageFileName = file;
        DailyFreeDto today;
        today.dailyFreeList = {character};
        EditHomeData().dailyFree = today;
        Object& block = PlaceBlock("DailyFree", BlockContent(dailyFreeLayoutType, ""));
        const Object& banner = *block.Child("BannerGrid/0");
        // Without a picture the banner shrinks to less than 60, which leaves room for the name
        // alone.
        EXPECT_TRUE(WaitUntil([&] { return banner.Get<Widget>()->Size().y < 60; })) << file;
        EXPECT_TRUE(Sees("高瀬 蓮"));
        block.DestroyNow();
    }
}

TEST_F(HomeBlockTypesTest, OtherBlocksShowTheirHeaderEvenIfTheyAreEmpty) {
    const std::pair<const char*, E_HomeLayoutType> kinds[] = {
        {"Title", titleLayoutType},
        {"Story", storyLayoutType},
        {"BgImageStory", storyWithBackgroundLayoutType},
        {"Feature", featureStoryLayoutType},
        {"Bundle", bundleLayoutType},
        {"ImageAppeal", imageAppealLayoutType},
        {"Story2Base", story2baseLayoutType},
        {"StoryList", storyListLayoutType},
        {"MiniScrollBanner", miniScrollBannerLayoutType},
        {"FreeStory", allFreeStory},
        {"Jacket", jacket},
        {"ScenarioChoiceStory", scenarioChoiceStory}};
    for (const auto& [layout, type] : kinds) {
        const Ref<Object> block = &PlaceBlock(layout, BlockContent(type, "夜に読む恋", "読み終えると、"));
        Wait(0.1f);
        // Checks the Ref first: if the block had removed itself, the test would fail here with the
        // layout's name.
        EXPECT_TRUE(block && Sees("夜に読む恋", 0)) << layout;
        // All blocks have the same label, so one that stayed would make the next check succeed for
        // the wrong block.
        block->DestroyNow();
    }
}

TEST_F(HomeBlockTypesTest, ThePictureOfTheRecommendingCharacterKeepsItsProportions) {
    std::filesystem::create_directories(options_.contentFolder);
    // File, its own size, and the size on the screen. The upright picture grows by 6.25 in both
    // directions (40 to 250, 60 to 375), the wide one by 5 (60 to 300, 40 to 200).
    const std::tuple<const char*, PixelSize, Vec2> pictures[] = {{"upright.png", {40, 60}, {250, 375}},
                                                                 {"wide.png", {60, 40}, {300, 200}}};
    for (const auto& [file, size, shown] : pictures) {
        Svg::Render(SourceFolder() / "assets/pictures/jacket-lighthouse.svg", size)
            .SavePng(options_.contentFolder / file);
        // Creates a new record in each round, so nothing is left from the picture before. The
        // block takes its story from here, which is why Place gets none.
        auto& info = EditNewTabData().highlyRecommendInfo.emplace();
        info.gstoryId = 1;
        info.charaImageFileName = file;
        Object& block = Place("HighlyRecommend", newLayoutType);
        const Object& card = *block.Child("HighlyPanel");
        const auto* person = card.Child("Chara/Texture")->Get<Texture>();
        // The size is right only after the picture has been loaded.
        EXPECT_TRUE(WaitUntil([&] { return person->Size() == shown; })) << file;
        EXPECT_GT(card.Get<Widget>()->Size().y, shown.y + 100) << "the card grows with the picture";
        Wait(1);
        block.DestroyNow();
    }
}

TEST_F(HomeBlockTypesTest, TheHeaderOfTheFreeStoriesDoesNotOverlapTheirPicture) {
    using namespace MasterDao;
    // The block looks for its picture in a folder that the master data's paths determine, so the
    // file has to be written there and not directly into the content folder.
    const auto folder =
        options_.contentFolder / GetSrcFilePath(KEY::m_home_announce_banner, SUB_KEY::image_file_name, 0, 0);
    std::filesystem::create_directories(folder);
    Svg::Render(SourceFolder() / "assets/pictures/jacket-lighthouse.svg", {60, 40})
        .SavePng(folder / "free.png");
    SetFreeStories("m_all_free_story_list", std::vector<int>(21, 1));
    HomeBlockContent content = BlockContent(allFreeStory, "");
    MHomeLayoutDto layout = *content.layout;
    layout.bannerImagePath = "free.png";
    content.layout = std::make_shared<const MHomeLayoutDto>(layout);
    const Object& appeal = *PlaceBlock("FreeStory", content).Child("Appeal");
    const auto& header = *appeal.Child("ContentHeader")->Get<Widget>();
    const auto& picture = *appeal.Child("Picture")->Get<Widget>();
    // The picture has to be at its final size before the positions are compared: 60 by 40 grows by
    // 7.6 to 456 by 304.
    EXPECT_TRUE(WaitUntil([&] { return picture.Size() == Vec2(456, 304); }));
    // Measured between the middles of both. They don't overlap if the distance is at least half of
    // the two heights together, here 152 plus half the header. The difference is only positive if
    // the header is above the picture.
    const float between = header.Host().Position().y - picture.Host().Position().y;
    EXPECT_GE(between, (header.Size().y + picture.Size().y) / 2);
}

TEST_F(HomeBlockTypesTest, ABlockWithTwoColumnsShowsSixStories) {
    // Seven of the eight numbers are known, one more than the block holds, so it links to the
    // rest. The block below has only three and needs no link.
    const Object& block = Place("Story2Base", story2baseLayoutType, {1, 99, 2, 3, 4, 5, 6, 7});
    EXPECT_THAT(Names(block), SizeIs(6));
    EXPECT_TRUE(HasLink(block));
    EXPECT_FALSE(HasLink(Place("Story2Base", story2baseWithCaptionLayoutType, {1, 2, 3})));
}

TEST_F(HomeBlockTypesTest, AFreeStoryShowsUntilWhenItIsFree) {
    Json::Array list = Ids({1, 2});
    // Only the first story has an end. Month and day lose their leading zeros in the label while
    // the time keeps them: 03-05 09:07 becomes 3/5 09:07. The second story gets no label.
    list[0].as_object()["end_date"] = "2024-03-05 09:07:00";
    EditHomeFreeData().homeFreeDataDao({{"m_all_free_story_list", list}});
    const Object& block = Place("FreeStory", allFreeStory);
    const Object& cards = *block.Child("Stories/StoryTable");
    EXPECT_EQ(cards.Child("01/DisplayLabel/Label")->Get<Label>()->Text(), "3/5 09:07 まで");
    EXPECT_FALSE(cards.Child("02/DisplayLabel")->IsShown());
}

TEST_F(HomeBlockTypesTest, AtMostThreeFeaturedAndNineFreeStoriesAreShown) {
    SetFreeStories("sw_pick_up_list", {1, 2, 3, 4, 5});
    // Ten entries, but only eight different stories. Nine cards therefore also show that a
    // repeated story counts as an entry of its own.
    SetFreeStories("sw_list", {1, 2, 3, 4, 5, 6, 7, 8, 1, 2});
    const Object& picked = Place("Jacket", jacketSwPickUp);
    EXPECT_EQ(picked.Child("Grid")->ChildCount(), 3);
    EXPECT_FALSE(picked.Child("ContentHeader")->IsShown());
    const Object& all = Place("Jacket", jacketSw);
    EXPECT_EQ(all.Child("Grid")->ChildCount(), 9);
    EXPECT_TRUE(HasLink(all));
}

TEST_F(HomeBlockTypesTest, PastReleasesAreGroupedByMonth) {
    // A month as the server sends it, with its number and its stories.
    const auto month = [](int number, const std::vector<int>& stories) -> Json::Object {
        return {{"release_month", number}, {"story_list", Ids(stories)}};
    };
    EditNewTabData().homeNewDataDao(
        {{"past_release_story_info", {month(3, {1, 2}), month(2, {99}), month(1, {3})}}});
    const Object& block = Place("PastReleaseStory", pastReleaseLayoutType);
    // Other texts in the block may also be called "Label", so the two headings only have to be
    // among them.
    EXPECT_THAT(Names(block, "Label"), testing::IsSupersetOf({"3月の更新", "1月の更新"}));
    EXPECT_EQ(block.ChildCount(), 2) << "the second month is left out, as its story isn't in the catalogue";
}

TEST_F(HomeBlockTypesTest, ASaleShowsItsDiscount) {
    // A sale is shown in points or in percent. The first story costs 300 instead of 500, so it is
    // 200 points off; the second has the flag and a rate of 30. The third has the flag but no
    // rate, so there is no discount to show and the story is left out.
    SetStory(1, {{"epn", 300}, {"sbepn", 500}});
    SetStory(2, {{"plsflg", 1}, {"lcdr", 30}});
    SetStory(3, {{"plsflg", 1}});
    EditHomeData().saleStoryIdList = {1, 2, 3};
    EXPECT_THAT(Names(Place("SaleStory", SALE)), ElementsAre("200ptOFF", "30%OFF"));
    // Set before the block is placed, as it adds a second label to the covers, in which the
    // discount is split into two lines.
    homeNotices->MicrointeractionStartFlag = true;
    const Object& appealing = Place("SaleStory", SALE);
    EXPECT_EQ(appealing.First<Grid>()->Host().Child("01/saleAppeal/Label")->Get<Label>()->Text(),
              "200pt\nOFF");
}

// After a chapter, the home creates its blocks while the popup that the reader left is still open.
TEST_F(HomeBlockTypesTest, AReviewLoadedBehindAPopupCanBeOpenedLater) {
    // Stays open while the reviews are loaded and the block is built. The button on the card still
    // has to work once the popup is closed.
    CommonPopupManager::ShowSmallPopupMessage("おかえりなさい");
    const Object& block = PlaceReviews({3});
    CommonPopupManager::ClosePopup();
    Tap(*block.Child("Table/001/Blocks/Info/Read"));
    EXPECT_TRUE(WaitUntil([] { return Popup("StoryDetailPopup") != nullptr; }));
}

TEST_F(HomeBlockTypesTest, TheListOfAllReviewsKeepsItsScrollPositionAfterAChapter) {
    PlaceReviews({1, 2, 3, 4, 5, 6, 7, 8});
    // The id of the story whose review the reader tapped.
    SessionData::Set(SessionDataKey::HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID, 6);
    // Opened twice, because the first opening must not use up the stored story: the second has to
    // scroll to it again.
    for (int chapters = 1; chapters <= 2; ++chapters) {
        HomeRecommendPopup::Open("");
        Wait(1);
        Object& popup = *Popup("HomeRecommendPopup");
        // Story 6 is far enough down the list of eight that it can't be reached without scrolling.
        EXPECT_GT(popup.First<ScrollView>()->Offset(), 100) << chapters;
        popup.DestroyNow();  // as when the scene changes
        // The popup's object is already gone, but the manager is told as well, so that the next
        // round begins with no popup open.
        CommonPopupManager::ClosePopup();
    }
}

// The server's reply, as the sample server doesn't know the stories of this test.
const std::string kKept = Sample::Wire::Success({{"favorite_flag", 1}});

TEST_F(HomeBlockTypesTest, TwoReviewedStoriesCanBeBookmarkedAtTheSameTime) {
    const Object& block = PlaceReviews({3, 4});
    server_->SetFault(CairnConfig::API_STORY_FAVORITE, 200, kKept);
    // Keeps the first request open while the second button is tapped.
    server_->Delay(CairnConfig::API_STORY_FAVORITE, std::chrono::milliseconds(300));
    for (const char* card : {"Table/001", "Table/002"})
        block.Child(card)->Child("Blocks/Info/FavoriteButton")->Get<Button>()->Tap();
    // Two calls show that the second tap wasn't dropped because another bookmark was still being
    // saved.
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_STORY_FAVORITE) == 2; }));
}

// The reader may open another tab before the server replies.
TEST_F(HomeBlockTypesTest, ABookmarkUpdatesEvenIfItsBlockIsHidden) {
    Object& block = PlaceReviews({3});
    // Stays valid to the end of the test, as the block is hidden but not destroyed.
    const Object& mark = *block.Child("Table/001/Blocks/Info/FavoriteButton");
    server_->SetFault(CairnConfig::API_STORY_FAVORITE, 200, kKept);
    // The reply comes after the block has been hidden and before it is shown again.
    server_->Delay(CairnConfig::API_STORY_FAVORITE, std::chrono::milliseconds(100));
    Tap(mark);
    block.SetShown(false);
    Wait(1);
    block.SetShown(true);
    // The label now offers to remove the bookmark, so the reply was applied while the block was
    // invisible.
    EXPECT_EQ(mark.Child("Label")->Get<Label>()->Text(), "外す");
}

TEST_F(HomeBlockTypesTest, TheReadButtonStartsARecommendedStoryImmediately) {
    // Unlike in the story list, the unknown story takes up no place here: 2, 3 and 4 are shown,
    // and 5 is left for the link. The first card is therefore story 2.
    EditFeatureTabData().homeFeatureDataDao({{"select_recommend", Json::Array{99, 2, 3, 4, 5}}});
    const Object& block = Place("SelectRecommend", SELECT_RECOMMEND);
    EXPECT_EQ(block.Child("Grid")->ChildCount(), 3);
    EXPECT_TRUE(HasLink(block));
    Tap(*block.Child("Grid/01/Read"));
    // Checked right after the tap, without waiting and without an answer to a popup.
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).gstoryId, 2);
}

}  // namespace
