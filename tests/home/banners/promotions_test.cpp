/*
 * Covers the popup that sums up the current promotions, the block of bundles and the feature block
 * with its coloured tiles. Each gets its data in another way: the popup loads its lists from the
 * sample server, the bundles come from master data that the test replaces, and the tiles are
 * passed in with the block's content. Tile builds a tile in the server's JSON form, and the tests
 * convert it to an MFeatureGroupDto before they place the block.
 */
#include <gmock/gmock.h>

#include "core/storage/tc_permanent_data.h"
#include "home/banners/promotion_summary_dao.h"
#include "home/screen/controls/notification_container.h"
#include "platform/ui/on_screen.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "state/master/master_dao.h"
#include "tests/home/home_block.h"
#include "tests/support/started_screen.h"

using testing::SizeIs;
using namespace Tacet::TcPermanentData;

namespace {

using enum E_HomeLayoutType;

class PromotionsTest : public StartedScreen {
protected:
    // Waits for the first picture. Pictures only load when they are visible.
    static void WaitForPicture(const Object& place) {
        // Only the first sprite named "Loading" counts. It is hidden once its picture is there. If
        // there is none, only the fixed wait below remains.
        for (const auto* sprite : place.All<Sprite>()) {
            if (sprite->Host().Name() != "Loading") continue;
            EXPECT_TRUE(WaitUntil([sprite] { return !sprite->Host().IsShown(); }));
            break;
        }
        Wait(1);
    }
    static const Object& OpenPage() {
        Object& page = *CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROMOTION_SUMMARY);
        EXPECT_TRUE(Sees("セール"));
        Wait(1);  // lets the visible pictures load
        return page;
    }
    // Returns one value for each sprite of that name, in the page's order. Hidden ones are
    // included as false, so the size tells how many marks exist and the values tell which are
    // visible.
    static std::vector<bool> Marks(const Object& page, std::string_view name) {
        std::vector<bool> marks;
        for (const auto* sprite : page.All<Sprite>())
            if (sprite->Host().Name() == name) marks.push_back(sprite->Host().IsShown());
        return marks;
    }
    // Without colours, a tile is white.
    static Json::Object Tile(int group, int line, int type, const char* label) {
        // The group's number also serves as the sort value. Callers overwrite single fields when
        // they need something else, such as colours.
        return {{"hlid", 120},  {"grid", group},  {"line", line},
                {"type", type}, {"label", label}, {"img", "contents/home/banner-rain.png"},
                {"bg_col", ""}, {"ch_col", ""},   {"sort", group},
                {"mpid", 0}};
    }
};

TEST_F(PromotionsTest, PromotionsAreMarkedAsNewOnlyOnTheFirstVisit) {
    // What ends today depends on the date, so the server's clock is set before the page loads its
    // lists.
    server_->SetNow(*Dates::Parse("2026-12-20 20:00:00"));
    const Object& page = OpenPage();
    EXPECT_THAT(Marks(page, "NewIcon"), testing::AllOf(SizeIs(6), testing::Each(true)));
    // The stored date is ten days before the server's present, so it isn't the time of the visit.
    EXPECT_EQ(GetData("CATEGORY_NEW_DATE_Campaign"), "2026-12-10 00:00:00");
    EXPECT_TRUE(Sees("本日終了のものはございません"));
    // Opens the news as well before leaving, since the second visit checks both kinds of marks.
    Tap("NewsButton");
    Wait(1);
    // From here on, `page` must not be used. The second visit gets a reference of its own.
    CommonPopupManager::ClosePopup();
    Wait(1);
    const Object& again = OpenPage();
    // Each also accepts an empty list, so it doesn't matter whether old marks are hidden or not
    // created at all.
    EXPECT_THAT(Marks(again, "NewIcon"), testing::Each(false));
    EXPECT_THAT(Marks(again, "New"), testing::Each(false));
}

TEST_F(PromotionsTest, AnInvalidListShowsAnErrorButTheOtherListsAppear) {
    // Starts from the server's regular reply and replaces a single list, so the others stay valid.
    Json::Object promotions(
        Result(CommonWebRequest::Api(CairnConfig::API_GET_PROMOTION_SUMMARY))->as_object(), {});
    // An entry with nothing but an id can't be read as a promotion.
    promotions["today_last_day"] = Json::Array{Json::Object{{"habid", 1}}};
    server_->SetFault(CairnConfig::API_GET_PROMOTION_SUMMARY, 200, Sample::Wire::Success(promotions));
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROMOTION_SUMMARY);
    // Without this message there would be no button to tap on the next line, so the test ends here
    // if it is missing.
    ASSERT_TRUE(Sees("読み込めませんでした"));
    TapText("はい");
    Wait(1);
    EXPECT_FALSE(PromotionSummary().campaignNewsList.empty());
    EXPECT_THAT(TakeWarnings(), SizeIs(2));
}

TEST_F(PromotionsTest, ShowsUpToTwoBundles) {
    // Replaces the master data's bundles with `count` new ones, whose ids and sort values run from
    // 1 to `count`.
    const auto setBundles = [](int count) {
        Json::Array bundles;
        for (int id = 1; id <= count; ++id)
            bundles.push_back({{"bid", id},
                               {"giid", 1},
                               {"epn", 300},
                               {"name", "冬の夜のセット"},
                               {"label", "おトク"},
                               {"img", "contents/home/banner-winter.png"},
                               {"caption", "ストーリーとアイテムのセット"},
                               {"sort", id}});
        MasterDao::CheckCommonMasterData({{"common_master_data", {{"m_bundle", std::move(bundles)}}}});
    };
    // One and two bundles fit, so the link to more is hidden. With three, two are shown and the
    // link appears for the one left out.
    for (const int count : {1, 2, 3}) {
        setBundles(count);
        Object& block = PlaceBlock("Bundle", BlockContent(bundleLayoutType, "セットでおトク"));
        WaitForPicture(block);
        EXPECT_THAT(block.All<HomeLayoutBannerItem>(), SizeIs(std::min(count, 2)));
        EXPECT_EQ(block.Child("ContentHeader/MoreStory")->IsShown(), count > 2);
        block.DestroyNow();
    }
}

TEST_F(PromotionsTest, ATileKeepsItsColorsAndMissingOnesBecomeReadable) {
    // One light and one dark colour. A missing partner is chosen by brightness: navy goes with
    // rose, and white goes with plum. If both are missing, the tile is navy on white. In the last
    // case both are sent and equal, and they are kept although the text can't be seen, because
    // colours from the server are never replaced.
    const Color rose = *Color::Parse("fff0f4"), plum = *Color::Parse("402050");
    const struct {
        const char *background, *text;  // as the server sends them
        Color shownBackground, shownText;
    } cases[] = {{"", "", kWhite, CairnConfig::COLOR_NAVY},
                 {"", "#fff0f4", CairnConfig::COLOR_NAVY, rose},
                 {"", "#402050", kWhite, plum},
                 {"#402050", "", plum, kWhite},
                 {"#fff0f4", "#fff0f4", rose, rose}};
    for (const auto& [background, text, shownBackground, shownText] : cases) {
        Json::Object tile = Tile(1, 1, 1, "夜の物語");
        tile["bg_col"] = background;
        tile["ch_col"] = text;
        HomeBlockContent content = BlockContent(featureStoryLayoutType, "特集");
        content.featureLines[1] = {
            std::make_shared<MFeatureGroupDto>(*Json::To<std::optional<MFeatureGroupDto>>(tile))};
        // Without items the tile can't be tapped, but it is still drawn, which is enough to check
        // its colours.
        content.featureItems = std::make_shared<MFeatureListDao>();
        Object& block = PlaceBlock("Feature", content);
        const Label* label = OnScreen::FindLabel([](std::string_view shown) { return shown == "夜の物語"; });
        // The label is dereferenced below, so the test must not go on without it.
        ASSERT_TRUE(label);
        EXPECT_EQ(label->GetColor(), shownText) << background << " " << text;
        // The label lies directly on the widget that paints the tile's background.
        EXPECT_EQ(label->Host().Parent()->Get<Widget>()->GetColor(), shownBackground)
            << background << " " << text;
        // The next tile has the same text, so the search by text might otherwise find this label
        // again.
        block.DestroyNow();
    }
}

// The parameter pairs the name in the tile's data with the screen that has to open.
class TileTest : public PromotionsTest,
                 public testing::WithParamInterface<std::pair<const char*, SceneName>> {};

TEST_P(TileTest, TappingATileOpensItsScreen) {
    const auto& [name, scene] = GetParam();
    EditHomeData().mHomeLayoutDao = std::make_shared<MHomeLayoutDao>();  // the home's data have no vote
    HomeBlockContent content = BlockContent(featureStoryLayoutType, "特集");
    // Converts the tile as if it came from the server and appends it to its line. Lines are
    // created as they are needed.
    const auto add = [&](int group, int line, int type, const char* label) {
        MFeatureGroupDto tile = *Json::To<std::optional<MFeatureGroupDto>>(Tile(group, line, type, label));
        content.featureLines[line].push_back(std::make_shared<MFeatureGroupDto>(std::move(tile)));
    };
    // The three lines hold one, two and three tiles, with the groups numbered from 1 to 6.
    add(1, 1, 7, "雨の日に読みたい恋");
    for (const int group : {2, 3}) add(group, 2, 4, "夜の\n物語");
    for (const int group : {4, 5, 6}) add(group, 3, 1, "新しい\n物語");
    auto items = std::make_shared<MFeatureListDao>();
    // Wraps a single entry as the list of items of its group.
    const auto item = [](int group, std::string data) {
        MFeatureListDto entry;
        entry.groupId = group;
        entry.actionData = std::move(data);
        return MFeatureListDao::Items{std::make_shared<MFeatureListDto>(std::move(entry))};
    };
    // Only groups 1 and 4 get items, so two of the six tiles react to a tap. The first of them
    // carries the name under test.
    items->SetDtoDic({{1, item(1, name)}, {4, item(4, "201")}});
    content.featureItems = items;
    const Object& block = PlaceBlock("Feature", content);
    Wait(1);
    const auto tiles = block.All<HomeLayoutBannerItem>();
    ASSERT_THAT(tiles, SizeIs(2)) << "only tiles with items can be tapped";
    Tap(tiles[0]->Host());
    EXPECT_TRUE(Arrives(scene));
}
// The name needn't match the screen: TitleListScene leads to SearchTop.
INSTANTIATE_TEST_SUITE_P(Scenes, TileTest,
                         testing::Values(std::pair("TitleListScene", SceneName::SearchTop),
                                         std::pair("VoteRankingScene", SceneName::VoteRankingScene)));

}  // namespace
