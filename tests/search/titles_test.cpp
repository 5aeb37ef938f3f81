/*
 * Tests the list of titles on the search screen: filtering by word and tag, unfolding captions,
 * the prologue button and the favourite star. The fixture adds its own tags to the master data,
 * and Open then shows the list, so further master data has to be loaded before Open is called.
 * Filtering happens on the device and sends no search; the tests compare the ids of the cells left
 * in the list. For the favourite star the server's reply is fixed in advance.
 */
#include <gmock/gmock.h>

#include "core/storage/tc_permanent_data.h"
#include "interfaces/storyflow.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "search/titles/title_cell.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/search/search_screen.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

class TitleListTest : public SearchScreen {
protected:
    // Titles 1 and 2 have the tag for winter, titles 2 and 3 the tag for rain.
    TitleListTest() {
        const Json::Array tags{{{"tag", 1}, {"name", "冬"}, {"sort", 1}},
                               {{"tag", 2}, {"name", "雨"}, {"sort", 2}}};
        const Json::Array links{{{"tag", 1}, {"tid", 1}},
                                {{"tag", 1}, {"tid", 2}},
                                {{"tag", 2}, {"tid", 2}},
                                {{"tag", 2}, {"tid", 3}}};
        // Runs after the base constructor has fetched the catalogue and before a test opens the
        // screen, so the list is built with these tags.
        MasterDao::CheckCommonMasterData({{"common_master_data", {{"m_tag", tags}, {"r_title_tag", links}}}});
    }
    // Waits until a title is seen and the search box can be tapped. If an assertion fails, the
    // calling test still goes on.
    static void Open() {
        Go(SceneName::SearchTop);
        ASSERT_TRUE(Sees("夜の題名1"));
        ASSERT_TRUE(IsInReach(In("Titles", "Form/SearchBox")));
        Wait(1);
    }
    // The ids of the titles in the list, from top to bottom.
    static std::vector<std::string> Titles() {
        std::vector<std::string> names;
        // Without the list there are no titles, so this can be polled while the scene is loading.
        if (!Object::Find("Titles")) return names;
        for (const Object* cell : In("Titles", "List/Grid").Get<Table>()->Cells())
            if (cell->Get<TitleCell>()) names.push_back(cell->Name());
        return names;
    }
};

TEST_F(TitleListTest, CanBeFilteredByNameAndTags) {
    Open();
    EXPECT_THAT(Titles(), SizeIs(kTitles));
    Tap(In("Titles", "Form/SearchBox"));
    Type("彼2");
    EXPECT_THAT(Titles(), SizeIs(kTitles)) << "typing alone doesn't filter the list";
    Tap(In("Titles", "Form/SearchBox/SearchButton"));
    EXPECT_THAT(Titles(), ElementsAre("2", "20", "21", "22", "23", "24", "25"))
        << "the word is part of their characters' names";
    Tap(In("Titles", "Form/TagListShowButton"));
    TapText("#冬");
    // The tag belongs to titles 1 and 2, and the word still applies, which leaves title 2.
    EXPECT_THAT(Titles(), ElementsAre("2"));
    TapText("チェックを外す");
    // Removing the ticks clears the tags but not the word, so the seven titles come back.
    EXPECT_THAT(Titles(), SizeIs(7));

    // The word is written to the permanent data directly, and the reopened scene must pick it up.
    // It fits title 1 and titles 10 to 19, eleven in all.
    Tacet::TcPermanentData::SetData("TITLE_SEARCH_WORD", "題名1");
    Go(SceneName::SearchTop);
    ASSERT_TRUE(WaitUntil([] { return Titles().size() == 11; })) << "the word stays stored";
    ASSERT_TRUE(IsInReach(In("Titles", "Form/SearchBox")));
    Tap(In("Titles", "Form/TagListShowButton"));
    TapText("#冬");
    TapText("#雨");
    // Either tag would do for titles 1, 2 and 3, but the word must fit too, and it fits title 1
    // alone.
    EXPECT_THAT(Titles(), ElementsAre("1"));
}

TEST_F(TitleListTest, ShowsTitlesThatHaveAnyOfTheChosenTags) {
    Open();
    Tap(In("Titles", "Form/TagListShowButton"));
    TapText("#冬");
    TapText("#雨");
    EXPECT_THAT(Titles(), ElementsAre("1", "2", "3"));
}

TEST_F(TitleListTest, OpeningAndClosingTheTagsKeepsTheScrollPosition) {
    Open();
    auto* list = In("Titles", "List").Get<ScrollView>();
    list->MoveTo(200);
    // The first tap opens the tags and the second closes them. The offset has to be the same
    // afterwards, although the form above the list changed its height in between.
    for (int taps = 0; taps < 2; ++taps) Tap(In("Titles", "Form/TagListShowButton"));
    EXPECT_FLOAT_EQ(list->Offset(), 200);
}

TEST_F(TitleListTest, AnOpenCaptionStaysOpenWhenTheListIsFiltered) {
    Open();
    const Object& grid = In("Titles", "List/Grid");
    // Title 3 comes right after title 2, so the distance grows by the height of the caption when
    // it unfolds.
    const auto distance = [&] { return grid.Child("2")->Position().y - grid.Child("3")->Position().y; };
    const float closed = distance();
    Tap(*grid.Child("2/CaptionButton"));
    Wait(0.5f);
    const float open = distance();
    EXPECT_GT(open, closed + 40);
    Tap(In("Titles", "Form/TagListShowButton"));
    TapText("#雨");
    // Title 1 is gone, but 2 and 3 are still neighbours. The same distance therefore means that
    // the caption is still open.
    EXPECT_FLOAT_EQ(distance(), open);
    EXPECT_THAT(Titles(), ElementsAre("2", "3"));
    Tap(*grid.Child("2/CaptionBg/TitleTagContainer/#冬"));
    // Filtering by tag sent no search, so the request made by this tap is the first one.
    EXPECT_TRUE(WaitUntil([this] { return Searches() == 1; })) << "a tap on a title's tag starts a search";
    EXPECT_TRUE(Object::Find("Results")->IsActive());
}

TEST_F(TitleListTest, ThePrologueButtonStartsThePrologue) {
    // Gives title 2 a prologue button. The file is the string "20", which must end up as the story
    // id 20.
    const Json::Array buttons{{{"tid", 2}, {"type", 3}, {"name", ""}, {"img", ""}, {"file", "20"}}};
    MasterDao::CheckCommonMasterData({{"common_master_data", {{"m_title_layout", buttons}}}});
    Open();
    const Object& grid = In("Titles", "List/Grid");
    // Title 1 has no entry in the layout, so its button stays hidden.
    EXPECT_FALSE(grid.Child("1/PrologueButton")->IsShown());
    Tap(*grid.Child("2/PrologueButton"));
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).gstoryId, 20);
    EXPECT_TRUE(WaitUntil([] { return Scenes::Active() != "SearchTop"; }));
}

TEST_F(TitleListTest, TheFavouriteStarShowsTheServersReply) {
    Open();
    const Object& star = *In("Titles", "List/Grid").Child("1/TitleFavoriteButton");
    const auto calls = [this] { return server_->Calls(CairnConfig::API_TITLE_FAVORITE); };
    // Fixes the reply to 1, so the star turns on because of the reply and not because of the tap
    // itself.
    server_->SetFault(CairnConfig::API_TITLE_FAVORITE, 200, Sample::Wire::Success({{"favorite_flag", 1}}));
    Tap(star);
    ASSERT_TRUE(WaitUntil([&] { return User().isFavoriteTitle(1); }));
    EXPECT_EQ(star.Get<Sprite>()->PictureName(), "icon_star_on");
    ASSERT_THAT(calls(), SizeIs(1));
    EXPECT_EQ(calls()[0].fields.at("favorite_flag"), "0") << "the mark before the tap";

    server_->SetFault(CairnConfig::API_TITLE_FAVORITE, 200, Sample::Wire::Success({{"favorite_flag", 0}}));
    // The delay keeps the reply back until the reader has switched to the keywords.
    server_->Delay(CairnConfig::API_TITLE_FAVORITE, std::chrono::milliseconds(300));
    Tap(star);
    TapText("キーワード\nから探す");
    // Longer than the delay of 300 ms, so the reply has arrived by the time the star is checked.
    Wait(1);
    EXPECT_EQ(User().GetFavoriteFlag(1), 0);
    EXPECT_EQ(star.Get<Sprite>()->PictureName(), "icon_star_off")
        << "updated although the reader had left the list";
}

}  // namespace
