/*
 * Checks the explanations laid over a screen, the reports about shown tutorials and the bouncing
 * pointer. ExplanationTest needs just a screen: it starts Explain as a task and answers each step
 * with a tap. TutorialTest uses a test server, where Report sends one tutorial's state and waits
 * for the end of the call.
 */
#include "platform/ui/lists/scroll_view.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_tween.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/screen.h"
#include "tests/support/server_run.h"

namespace {

class TutorialTest : public ServerRun {
protected:
    void Report(bool isShow) {
        Object* screen = Object::Create("Screen");
        const TaskHandle task = screen->Add<TutorialTween>()->Start(
            TutorialUpdateDao::Using(TutorialType::GiftButton, isShow, 7));
        EXPECT_TRUE(WaitUntil([&] { return !task.IsRunning(); }));
    }
};

class ExplanationTest : public Screen {
protected:
    static bool IsExplaining() { return Popup("TutorialVeil"); }
};

}  // namespace

TEST_F(ExplanationTest, AppearsWhenItsTargetIsVisibleAndNoLongerMoves) {
    Object* sheet = Object::Create("Sheet", Root()->Child("MainCamera"));
    sheet->Add<Widget>()->SetSize({100, 40});
    TweenAlpha::Begin(*sheet, 0, 1, {.duration = 0.5f});
    // The sheet is opaque after 0.5 seconds but moves for a whole second. The explanation must
    // therefore be missing at 0.9 seconds and present at 1.3.
    TweenPosition::Begin(*sheet, {0, 0, 0}, {0, 90, 0}, {.duration = 1});
    std::vector<Tutorial::Step> steps{{"This one", sheet}};
    Root()->First<UIRoot>()->Start(Tutorial::Explain(Root()->Child("MainCamera"), std::move(steps)));
    Wait(0.9f);
    EXPECT_FALSE(IsExplaining());
    Wait(0.4f);
    EXPECT_TRUE(IsExplaining());
    Wait(0.6f);
    // The tap is in a corner, away from the sheet, and still ends the explanation.
    Tap(Vec2(20, 20));
    EXPECT_FALSE(IsExplaining());
}

TEST_F(ExplanationTest, ScrollsToItsTarget) {
    Object* list = Object::Create("List", Root()->Child("MainCamera"));
    list->Add<Panel>()->SetClip({400, 400});
    list->Add<ScrollView>();
    std::vector<Tutorial::Step> steps;
    for (const float place : {150.0f, -450.0f, -1000.0f}) {
        Object* part = Object::Create("Part", list);
        part->Add<Widget>()->SetSize({100, place < -900 ? 800.0f : 100.0f});
        part->SetPosition(0, place);
        steps.push_back({fmt::format("{}", place), part});
    }
    list->Get<ScrollView>()->ResetPosition();
    Root()->First<UIRoot>()->Start(Tutorial::Explain(Root()->Child("MainCamera"), std::move(steps)));
    // The view shows 200 pixels above and below its middle. The first part ends at 200 and is
    // visible. The second reaches down to -500, so the list scrolls by 300. The third is higher
    // than the view, so its top at -600 is brought to 200, which takes 800.
    for (const float offset : {0.0f, 300.0f, 800.0f}) {
        Wait(1);
        EXPECT_EQ(list->Get<ScrollView>()->Offset(), offset);
        Tap(Vec2(20, 20));
    }
}

TEST_F(TutorialTest, TellsTheServerWhichTutorialsWereShown) {
    BecomeUser();
    Report(true);
    const auto calls = server_->Calls("/api/tutorial_regist_api.php");
    ASSERT_EQ(calls.size(), 1);
    EXPECT_EQ(calls[0].fields.at("tutorial_id"), 32);
    EXPECT_EQ(calls[0].fields.at("title_id"), 7);
    EXPECT_EQ(calls[0].fields.at("display_flag"), 1);
    EXPECT_EQ(TutorialUpdateDao::DisplayFlag(), 1);

    server_->SetFault("/api/tutorial_regist_api.php", Sample::Fault::InternalError);
    // Had this call succeeded, the flag would be 0.
    Report(false);
    EXPECT_EQ(TutorialUpdateDao::DisplayFlag(), 1) << "a failed call must not change it";
}

TEST_F(TutorialTest, IsShownAgainIfTheServersReplyWasLost) {
    BecomeUser();
    // The server handles the call, but the app can't know it. The tutorial stays due until a
    // second report is answered.
    server_->LoseReply("/api/tutorial_regist_api.php");
    Report(true);
    EXPECT_TRUE(User().GetDtoTutorialDisplay(TutorialType::GiftButton, 7));
    Report(true);
    EXPECT_FALSE(User().GetDtoTutorialDisplay(TutorialType::GiftButton, 7));
}

TEST_F(TutorialTest, AMovedPointerBouncesAtItsNewPosition) {
    Object* pointer = Object::Create("Pointer");
    auto* tween = pointer->Add<TutorialTween>();
    pointer->SetPosition(0, 100);
    // Makes the present place the one to bounce from: 10 pixels down after half a second and back
    // after a whole one.
    tween->Reposition();
    Wait(0.5f);
    EXPECT_NEAR(pointer->Position().y, 90, 0.1);
    Wait(0.5f);
    EXPECT_NEAR(pointer->Position().y, 100, 0.1);
}
