/*
 * Drives a question made from the "letters" layout with simulated touches, and checks which
 * answers reach Site. The fixture puts the controller and Site on the root before it creates the
 * layout below them, and lets two frames pass before a test touches anything. An answer arrives
 * only some time after the finger is lifted, so the tests wait before they look at the answers,
 * which count from 0.
 */
#include "platform/files/assets.h"
#include "platform/scene/layout.h"
#include "story/engine/views/selector/gestures/drag_object.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/selector/selector_prefab_dialog.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace ScriptEngine {
namespace {

// Collects the answers, and can ask the next question.
class Site : public Component, public SelectorSite {
public:
    std::vector<int> answers;
    std::function<void()> ask;  // called once, at the first answer
    void OnChoiceSelected(int index) override {
        answers.push_back(index);
        // Empties ask before calling it, so an answer that arrives during the call can't ask
        // again.
        if (ask) std::exchange(ask, nullptr)();
    }
};

class GesturesTest : public Screen {
protected:
    GesturesTest() : Screen({800, 450}) {
        Root()->Get<UIRoot>()->SetDesignSize({800, 450});
        Assets::AddFolder(SourceFolder() / "tests/story/engine/assets");
        Root()->Add<NSelectorController>();
        site_ = Root()->Add<Site>();
        Layout::Load("Story/letters")->Instantiate(Root());
        Tick(2);
    }
    // The letter moves within its object and rests at Vec2(0), so its position tells how far it
    // has been dragged.
    static Vec2 Letter(const char* name) { return Object::Find(name)->Child("Letter")->Position(); }
    Site* site_;
};

TEST_F(GesturesTest, AnObjectDraggedFarEnoughSelectsItsAnswerAfterSpringingBack) {
    Drag({600, 225}, {0, 60});
    EXPECT_GT(Letter("Second").y, 30);
    // The letter is back after 0.6 s, and the answer must have come after 1.1 s in all.
    Wait(0.6f);
    EXPECT_EQ(Letter("Second"), Vec2(0));
    Wait(0.5f);
    EXPECT_EQ(site_->answers, std::vector{1});
}

TEST_F(GesturesTest, DraggingTheFirstObjectSelectsTheFirstAnswer) {
    Drag({200, 225}, {0, 60});
    Wait(1.1f);
    EXPECT_EQ(site_->answers, std::vector{0});
}

TEST_F(GesturesTest, AQuestionAskedRightAfterAnAnswerStaysOpen) {
    auto* dialog = Object::Create("Scenes", Root())->Add<NSelectorPrefabDialog>();
    const auto next = std::make_shared<ArticleSelector>();
    next->Style = SelectorStyleType::ANIMATION;
    next->Prefab = "letters";
    // Runs inside the callback of the first answer, while the old question is still closing. That
    // closing must not take the new question with it.
    site_->ask = [&] { dialog->Show(next); };
    Drag({600, 225}, {0, 60});
    Wait(1.5f);
    EXPECT_EQ(site_->answers, std::vector{1});
    EXPECT_TRUE(dialog->IsShown());
}

TEST_F(GesturesTest, TouchingAnObjectWhileItSpringsBackSelectsNoAnswer) {
    Drag({600, 225}, {0, 9});
    Touches::Press(0, {600, 225});  // touches the object while it springs back
    Tick();
    Touches::Release(0, {600, 225});
    // Longer than the 1.1 s after which other tests expect an answer, but it must stay shorter
    // than the countdown, which selects an answer by itself.
    Wait(2);
    EXPECT_TRUE(site_->answers.empty());
}

TEST_F(GesturesTest, DraggingCanBeRestrictedToAPanel) {
    auto* drag = Object::Find("Second")->Get<Selector::DragObject>();
    drag->restrictWithinPanel = true;
    auto* panel = Popup("letters")->Add<Panel>();
    panel->SetClip({800, 180});
    const auto dragUp = [] {
        Touches::Press(0, {600, 225});
        for (const float y : {225.0f, 285.0f, 345.0f}) {
            Touches::Move(0, {600, y});
            Tick();
        }
        // Read before the release, because the letter then springs back. The wait after it lets
        // the next drag start from rest.
        const float place = Letter("Second").y;
        Touches::Release(0, {600, 345});
        Wait(1);
        return place;
    };
    EXPECT_NEAR(dragUp(), 120, 0.1f);  // the usual effect, MomentumAndSpring, ignores the panel
    drag->dragEffect = DragEffect::None;
    // The finger has moved 345 - 225 = 120, but the letter stops at 40 because the panel is only
    // 180 high.
    EXPECT_NEAR(dragUp(), 40, 0.1f);
}

TEST_F(GesturesTest, WhenTheCountdownEndsTheFirstAnswerIsSelected) {
    // Nothing is touched here, so only the countdown can give the answer, and the wait must
    // outlast it.
    Wait(7);
    EXPECT_EQ(site_->answers, std::vector{0});
}

}  // namespace
}  // namespace ScriptEngine
