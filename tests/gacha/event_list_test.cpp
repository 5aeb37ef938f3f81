/*
 * Checks the list of events with its two tabs and its filter. Most of it runs on the screen, where
 * a tab's text has to appear before the next tap, since its events come from the server. The
 * chosen tab and the titles in the filter outlast a change of scene. The last test calls the
 * filter directly, without a screen or server.
 */
#include "gacha/list/event_filter.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/gacha/gacha_run.h"

namespace {

class GachaEventListTest : public GachaRun {};

TEST_F(GachaEventListTest, ListsRunningAndPastEvents) {
    Go(SceneName::GachaEventListScene);
    ASSERT_TRUE(Sees("蓮にハートを贈るたびに"));
    TapText("バックナンバー");
    ASSERT_TRUE(Sees("300pt"));
    EXPECT_TRUE(Sees("終了"));
    TapText("条件絞り込み");
    TapText("未解放");
    // The filter leaves one past event. The panel is then closed, so that the event below it can
    // be tapped.
    EXPECT_TRUE(WaitUntil([] { return Object::Find("Events")->ChildCount() == 1; }));
    TapText("条件絞り込み");
    TapText("去年の夏の絵葉書。ポイントで、もう一度この夏へ。");
    ASSERT_TRUE(Arrives(SceneName::GachaEventTopScene));
    ASSERT_TRUE(Sees("300pt"));
    TapText("Back");
    ASSERT_TRUE(Sees("去年の夏の絵葉書")) << "\"back\" opens the tab that the reader came from";
}

TEST_F(GachaEventListTest, ClosingTheFilterLeavesNoGapBelowTheLastEvent) {
    Go(SceneName::GachaEventListScene);
    ASSERT_TRUE(Sees("蓮にハートを贈るたびに"));
    TapText("バックナンバー");
    ASSERT_TRUE(Sees("300pt"));
    TapText("条件絞り込み");
    auto& list = *Object::Find("Events")->Nearest<ScrollView>();
    // The open filter panel makes the content longer. The list is moved to the end of that longer
    // content, which no longer exists once the panel is closed.
    const float end = list.MaxOffset();
    list.MoveTo(end);
    TapText("条件絞り込み");
    EXPECT_LT(list.MaxOffset(), end);
    // The list must have moved back to its new end; at the old offset, it would show empty space.
    EXPECT_EQ(list.Offset(), list.MaxOffset());
}

TEST_F(GachaEventListTest, TappingAnEventsPictureOpensTheEvent) {
    Go(SceneName::GachaEventListScene);
    ASSERT_TRUE(Sees("蓮にハートを贈るたびに"));
    Tap(*Object::Find("Events")->Child(std::size_t{0})->Child("Banner"));
    EXPECT_TRUE(Arrives(SceneName::GachaEventTopScene));
}

TEST_F(GachaEventListTest, AfterTheIntroductionTabsOpenWithoutWaitingForTheServer) {
    // Removes the record that the introduction was seen, so that it opens again.
    std::erase_if(EditUser().tutorialList,
                  [](const UTutorialDto& seen) { return seen.tutorialId == MyRoomGachaFirstTime; });
    server_->SetFault(CairnConfig::API_TUTORIAL_REGIST, Sample::Fault::Silence);
    Go(SceneName::GachaEventListScene);
    ASSERT_TRUE(WaitUntil([] { return Popup("TutorialIntroPanel") != nullptr; }));
    CommonPopupManager::ClosePopup();
    // The call is on its way and will get no answer. Only now does the tap on the tab show that it
    // doesn't wait for one.
    ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_TUTORIAL_REGIST) > 0; }));
    TapText("バックナンバー");
    EXPECT_TRUE(Sees("300pt"));
}

TEST_F(GachaEventListTest, LoadsATabAgainAfterAFailure) {
    Go(SceneName::GachaEventListScene);
    ASSERT_TRUE(Sees("蓮にハートを贈るたびに"));
    server_->Refuse(CairnConfig::API_GACHA_LIST, 500, "いまは見られません。");
    TapText("バックナンバー");
    ASSERT_TRUE(Sees("いまは見られません。"));
    CommonPopupManager::ClosePopup();
    // The same tab is tapped again. The failed attempt must not count as loaded.
    TapText("バックナンバー");
    EXPECT_TRUE(Sees("300pt"));
}

TEST_F(GachaEventListTest, ATitleWithoutEventsCanBeRemovedFromTheFilter) {
    constexpr int kGone = 6;
    // No listed event has this title, so the remembered filter hides them all. The filter must
    // still offer the title, or the reader couldn't remove it.
    SessionData::Set(SessionDataKey::GACHA_LIST_SELECT_TITLE_ACTIVE, std::vector{kGone});
    Go(SceneName::GachaEventListScene);
    ASSERT_TRUE(Sees("条件に合うイベントがありません"));
    TapText("条件絞り込み");
    TapText("終電のワルツ");
    EXPECT_TRUE(Sees("蓮にハートを贈るたびに"));
}

TEST(GachaEventFilterTest, FiltersEventsByTitleAndState) {
    const auto event = [](int display, int exchange, std::vector<int> titles) {
        GachaEventListDto made;
        made.releasePointDisplayFlag = display;
        made.exchangeFlag = exchange;
        made.titleIdList = std::move(titles);
        return made;
    };
    // The three events stand for the states of the flags: 0 and 0 is released, 1 and 1 can still
    // be released, 1 and 0 is over. The last one has no title, so a filter by title never shows
    // it.
    const auto released = event(0, 0, {1}), closed = event(1, 1, {2}), over = event(1, 0, {});
    struct Case {
        GachaEventFilter filter;
        std::array<bool, 3> shown{};
    };
    using enum GachaEventListDao::TAB;
    using enum RELEASE_TYPE;
    // The first case shows that the tab of running events ignores the state. In the last, title 1
    // belongs only to the released event, which the state excludes, so nothing is left.
    for (const auto& [filter, shown] : {Case{{ACTIVE, 終了, {}}, {true, true, true}},
                                        {{BACK_NUMBER, None, {1, 2}}, {true, true, false}},
                                        {{BACK_NUMBER, 解放済み, {}}, {true, false, false}},
                                        {{BACK_NUMBER, 未解放, {}}, {false, true, false}},
                                        {{BACK_NUMBER, 終了, {}}, {false, false, true}},
                                        {{BACK_NUMBER, 未解放, {1}}, {false, false, false}}})
        EXPECT_EQ((std::array{filter.Matches(released), filter.Matches(closed), filter.Matches(over)}),
                  shown);
}

}  // namespace
