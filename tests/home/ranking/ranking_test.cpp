/*
 * Runs the ranking page of the home against the sample server and checks the rows shown, the
 * requests sent and the scroll position. Many tests first set the server's reply with Send, then
 * build the page with Open and read the grids back through Rows. The reply must be set before the
 * page opens, because loaded rankings are kept and not requested again until a Reset. Other tests
 * load a whole scene instead, where the home makes its own list.
 */
#include <gmock/gmock.h>

#include "home/ranking/ranking_container.h"
#include "home/screen/controls/home_scrolling.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/http/wire.h"
#include "shell/header/home_tabs.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "tests/support/story_run.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

class RankingTest : public StoryRun {
protected:
    // Builds one record of ranking_list. A record with the default range of 1 appears in the
    // weekly list; one with range 2 doesn't.
    static Json::Object Row(int id, int summary, int count, double average, int range = 1) {
        return {{"id", id}, {"rt", range}, {"st", summary}, {"rc", count}, {"ra", average}};
    }
    // SetFault with status 200 replaces the sample reply by a successful one that holds just the
    // given lists.
    void Send(const Json::Object& ranking) {
        server_->SetFault(CairnConfig::API_GET_RANKING_TAB, 200,
                          Sample::Wire::Success({{"ranking", ranking}}));
    }

    // Shows the rankings in a scrolling list, as in the home.
    void Open() {
        // Has the same name as the home's own scrolling panel, which a later test looks up in
        // HomeScene.
        Object* page = Object::Create("ContentsPanel", Object::Find("MainCamera"));
        page->Add<Panel>()->SetClip({480, 780});
        list_ = page->Add<ScrollView>();
        Layout::Load(CairnConfig::PREFAB_HOME_RANKING)->Instantiate(page);
        ASSERT_TRUE(WaitUntil([] { return Object::Find("Ranking") != nullptr; }));
        Wait(1);
    }
    // Reads the rows in child order as rank, space and name, such as "1 第一幕 雪の契約". The grid must
    // exist; one without rows gives an empty vector.
    static std::vector<std::string> Rows(const char* grid) {
        std::vector<std::string> rows;
        for (const Object* row : Object::Find(grid)->Children())
            rows.push_back(row->Child("Rank/Label")->Get<Label>()->Text() + " " +
                           row->Child("Name")->Get<Label>()->Text());
        return rows;
    }

    Ref<ScrollView> list_;
};

TEST_F(RankingTest, ShowsTheSampleRankings) {
    Open();
    EXPECT_EQ(Rows("StoryGrid").at(0), "1 第一幕 雪の契約");
    WaitUntil([] {
        return Object::Find("StoryGrid")->Child("001/Jacket/Texture")->Get<Texture>()->GetPicture() !=
               nullptr;
    });
    // The three tabs are tapped without a wait between them, and only the last one's rows are
    // checked.
    Tap("TitleTab");
    Tap("MonthlyTab");
    Tap("CharaTab");
    Wait(2);
    EXPECT_EQ(Rows("CharaGrid").size(), 7u);
}

TEST_F(RankingTest, InvalidRecordsAreSkipped) {
    // Two of the four records are usable: one has only an ID and one is a bare number. Likewise
    // the caption of 101 is a number, yet the caption of 201 is still read.
    Send({{"ranking_list", Json::Array{Row(101, 3, 1, 1), {{"id", 2}}, 7, Row(201, 3, 2, 1)}},
          {"ranking_story_caption",
           Json::Array{{{"gsid", 101}, {"cptn", 4}}, {{"gsid", 201}, {"cptn", "b"}}}}});
    Finish(RankingTabDao::Using());
    EXPECT_THAT(RankingTabDao::Rankings().GetDtoListTypeStory(1), SizeIs(2));
    EXPECT_EQ(RankingTabDao::Rankings().GetStoryCaption(201), "b");
    // The reply has no ranking_chara_story, so a lookup gives 0.
    EXPECT_EQ(RankingTabDao::Rankings().GetCharaStory(11), 0);
    Finish(RankingTabDao::Using());
    EXPECT_THAT(server_->Calls(CairnConfig::API_GET_RANKING_TAB), SizeIs(1))
        << "the rankings are loaded once";
    // Reset drops the kept rankings, so the next Using sends a second request.
    RankingTabDao::Reset();
    Finish(RankingTabDao::Using());
    EXPECT_THAT(server_->Calls(CairnConfig::API_GET_RANKING_TAB), SizeIs(2));
    // Each reply has bad records in two lists, and two replies were read: 2 x 2 = 4, although
    // ranking_list alone has two bad records.
    EXPECT_THAT(TakeWarnings(), SizeIs(4)) << "one warning for each list and reply";
}

TEST_F(RankingTest, ACharactersRowShowsTheTitleThatTheCharacterBelongsTo) {
    const auto chara = MasterDao::MCharaDao()->GetDtoList().front();
    // The reply links the character to the story kSoldWhole, but the title expected below comes
    // from the character's own titleId.
    Send({{"ranking_list", Json::Array{Row(chara->charaId, RankingDao::SUMMARY_CHARA, 1, 1)}},
          {"ranking_chara_story", Json::Array{{{"chid", chara->charaId}, {"gsid", kSoldWhole}}}}});
    Open();
    Tap("CharaTab");
    Wait(1);
    const Object& row = *Object::Find("CharaGrid")->Child("001");
    EXPECT_EQ(row.Child("TitleName")->Get<Label>()->Text(),
              fmt::format("- {} -", MasterDao::MTitleDao()->GetDto(chara->titleId)->name));
}

TEST_F(RankingTest, AfterAFailureTheNextVisitReloadsTheRankings) {
    server_->Refuse(CairnConfig::API_GET_RANKING_TAB, 500, "いまはできません。");
    Layout::Load(CairnConfig::PREFAB_HOME_RANKING)->Instantiate(Object::Find("MainCamera"));
    ASSERT_TRUE(Sees("いまはできません"));
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(Sees("週間ランキング"));
    EXPECT_THAT(Rows("StoryGrid"), SizeIs(0));
    // Hiding and showing the parent stands for leaving the tab and coming back. The server isn't
    // set up again, so the refusal covers one request and the second load gets the sample
    // rankings.
    Object& tab = *Object::Find("Ranking")->Parent();
    tab.SetShown(false);
    tab.SetShown(true);
    EXPECT_TRUE(Sees("第一幕 雪の契約"));
}

// On each visit, the new home screen selects the weekly ranking of characters, and reports it.
TEST_F(RankingTest, EachVisitIsReportedToTheServer) {
    SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    Scenes::Load("MainScene");
    using enum HomeTabs::TAB;
    for (const auto tab : {FEATURE, RANKING, FEATURE, RANKING}) {
        // While the value is DEFAULT the home hasn't chosen a tab yet, so the test just waits for
        // it to select FEATURE by itself.
        if (*HomeTabs::nowSelectTab != DEFAULT) Object::FindFirst<HomeTabs>()->SelectTab(tab);
        ASSERT_TRUE(WaitUntil([tab] { return *HomeTabs::nowSelectTab == tab; }));
        Wait(1);
    }
    std::vector<std::string> buttons;
    ASSERT_TRUE(WaitUntil([&] {
        // Each poll reads all the calls from the start, so the names of the last poll must go
        // first or they would be counted twice.
        buttons.clear();
        for (const auto& call : server_->Calls("/api/event_log_api.php"))
            if (const std::string button = Json::TextOf(call.fields.at("button"));
                button.starts_with("Ranking"))
                buttons.push_back(button);
        return buttons.size() == 3;
    }));
    EXPECT_THAT(buttons, ElementsAre("RankingChara", "RankingChara", "RankingWeek"));
}

TEST_F(RankingTest, IfTwoTabsAreTappedQuicklyTheLastOneOpens) {
    // Story 999 uses up rank 2, so 201 keeps rank 3. Ranks don't follow falling counts: 101 with
    // 10 stands before 201 with 12.
    Send({{"ranking_list",
           Json::Array{Row(101, 3, 10, 4.5), Row(999, 3, 11, 4), Row(201, 3, 12, 3), Row(301, 3, 5, 5, 2)}}});
    Open();
    EXPECT_THAT(Rows("StoryGrid"), ElementsAre("1 第一幕 雪の契約", "3 高瀬 蓮 本編"))
        << "a story that isn't in the catalogue leaves a gap";
    Tap("MonthlyTab");
    Tap("WeeklyTab");
    Wait(1);
    // Rows of the monthly list that arrived late and were added would make this more than 2.
    EXPECT_THAT(Rows("StoryGrid"), SizeIs(2));
}

TEST_F(RankingTest, ScrollingToTheEndAddsRows) {
    Json::Array rows;
    // The same story 60 times: repeated IDs aren't merged, and each record gets its own row.
    for (int i = 0; i < 60; ++i) rows.push_back(Row(101, 3, 100 - i, 4));
    Send({{"ranking_list", rows}});
    Open();
    // Rows come in batches of 25, so the last batch adds 10. The second 60 shows that another
    // scroll to the end adds nothing.
    for (const std::size_t count : {25, 50, 60, 60}) {
        EXPECT_THAT(Rows("StoryGrid"), SizeIs(count));
        // Stops 30 short of the end, which leaves the drag of 60 to reach it and ask for more
        // rows.
        list_->MoveTo(list_->MaxOffset() - 30);
        Drag({240, 300}, {0, 60});
        Wait(3);
    }
}

TEST_F(RankingTest, AfterAStoryOnlyTheWeeklyListRestoresItsScrollPosition) {
    // Looked up on each use, because every open() loads the scene again and replaces the panel.
    const auto list = [] { return Object::Find("ContentsPanel")->Get<ScrollView>(); };
    const auto open = [] {
        SessionData::Set(SessionDataKey::HOME_SELECT_TAB, 5);
        Scenes::Load("HomeScene");
        Tick(2);
        // The grid may be missing or still empty just after the load, and an offset can't be
        // checked before there are rows.
        ASSERT_TRUE(WaitUntil([] {
            const Object* rows = Object::Find("StoryGrid");
            return rows && rows->ChildCount() > 0;
        }));
        Wait(1);
    };
    for (const auto& [tab, place] : {std::pair("WeeklyTab", 200.0f), {"MonthlyTab", 0.0f}}) {
        open();
        Tap(tab);
        Wait(1);
        list()->MoveTo(200);
        Tick();
        // Marks the next open() as a return from a story. It is deleted after the check, so that
        // the first open() of the next pass counts as a plain visit.
        SessionData::Set(SessionDataKey::NEXT_SCENE_NAME, SceneName::StoryScene);
        open();
        EXPECT_NEAR(list()->Offset(), place, 0.1) << tab;
        SessionData::Delete(SessionDataKey::NEXT_SCENE_NAME);
    }
    list()->MoveTo(200);
    Tick();
    const Object& page = *Object::Find("SlideContainer");
    // The resting position, taken before the button is pressed. After 0.4 seconds the page must
    // still be away from it, and after 0.8 seconds back.
    const float top = page.Position().y;
    Object::FindFirst<HomeScrolling>()->OnTopLinkButton();
    Wait(0.4f);
    EXPECT_GT(page.Position().y, top + 1) << "a long list takes longer";
    Wait(0.4f);
    EXPECT_NEAR(page.Position().y, top, 0.1);
}

TEST_F(RankingTest, LeavingTheRankingsWhileRowsLoadHidesTheSpinner) {
    Json::Array rows;
    // More than the first batch of 25, so that scrolling to the end has 5 rows left to load.
    for (int i = 0; i < 30; ++i) rows.push_back(Row(101, 3, 100 - i, 4));
    Send({{"ranking_list", rows}});
    Open();
    list_->MoveTo(list_->MaxOffset() - 30);
    Drag({240, 300}, {0, 60});
    const auto isBusy = [] { return CommonWebRequest::GetLoadingPanel()->IsEnabledAndShown(); };
    // The spinner must be seen first; otherwise the last check would pass even if no load had
    // started.
    ASSERT_TRUE(WaitUntil(isBusy));
    Object::Find("Ranking")->SetShown(false);
    Tick(2);
    EXPECT_FALSE(isBusy());
}

}  // namespace
