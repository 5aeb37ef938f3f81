/*
 * Opens a pull-down list and fills a flow of buttons on a simulated screen, then checks what a
 * user would see after taps, drags and new texts. The pull-down tests get their control from
 * MakePullDown, whose handler writes each reported choice to chosen_, one per line. Objects are
 * placed relative to the middle of the screen with y upwards, while a touch given by coordinates
 * finds that middle at (240, 427).
 */
#include <gmock/gmock.h>

#include "platform/scene/layout.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/flow.h"
#include "tests/support/screen.h"

namespace {

class PullDownTest : public Screen {
protected:
    PullDown& MakePullDown(float height) {
        Root()->First<Camera>()->SetBackground(Color::Parse("faf7f9"));
        Object* object = Layout::Load("Parts/PullDown")->Instantiate(Root());
        object->SetPosition(0, height);
        auto& pullDown = *object->Get<PullDown>();
        pullDown.SetItems({"投稿が新しい順", "投稿が古い順", "ナイス！が多い順"});
        pullDown.Select("投稿が古い順");
        // Added after Select, so the initial selection can't appear in chosen_. The handler refers
        // to the test and to the pull-down, so both must outlive its calls.
        pullDown.changed.Add([&] { chosen_ += pullDown.SelectedText() + "\n"; });
        return pullDown;
    }
    std::string chosen_;
};

TEST_F(PullDownTest, ReportsTheChosenItem) {
    const PullDown& pullDown = MakePullDown(200);
    Tick();
    TapText("投稿が古い順");
    EXPECT_TRUE(pullDown.IsOpen());
    Tick();
    TapText("ナイス！が多い順");
    EXPECT_FALSE(pullDown.IsOpen());
    Tap(pullDown.Host());
    TapText("投稿が新しい順");
    Tap(pullDown.Host());
    Wait(0.6f);
    // The chosen text now stands in the control and in the first row, so the row is tapped by its
    // place: 427 + 200 is the middle of the control, and the row lies 60 below it. Choosing the
    // selected item again closes the list without a third line in chosen_.
    Tap(Vec2(240, 427 + 200 - 60));  // chooses the first row again
    EXPECT_FALSE(pullDown.IsOpen());
    EXPECT_EQ(chosen_, "ナイス！が多い順\n投稿が新しい順\n");
}

TEST_F(PullDownTest, ATouchOutsideAnOpenListOnlyClosesTheList) {
    PullDown& pullDown = MakePullDown(0);
    int taps = 0;
    auto* other = Object::Create("Other", Root())->Add<Sprite>();
    other->SetSize({100, 50});
    other->Host().SetPosition(0, 200);
    other->Host().Add<Button>()->tap.Add([&] { ++taps; });
    for (int i = 0; i < 2; ++i) {
        Tap(pullDown.Host());
        ASSERT_TRUE(pullDown.IsOpen());
        // The first round touches another button, the second the control itself. Both close the
        // list, and the other button must not receive the touch.
        Tap(i == 0 ? other->Host() : pullDown.Host());
        EXPECT_FALSE(pullDown.IsOpen());
    }
    EXPECT_EQ(taps, 0);
    Tap(other->Host());
    EXPECT_EQ(taps, 1);
}

TEST_F(PullDownTest, OpensUpwardsIfThereIsMoreSpaceAbove) {
    PullDown& pullDown = MakePullDown(-380);
    std::vector<std::string> names;
    for (int i = 0; i < 20; ++i) names.push_back(fmt::format("候補{}", i));
    pullDown.SetItems(names);
    // The new items don't contain the earlier selection, so nothing is selected.
    EXPECT_EQ(pullDown.SelectedText(), "");
    Tap(pullDown.Host());
    Tick();
    auto* rows = pullDown.Host().First<ScrollView>();
    EXPECT_GT(rows->Host().WorldPosition().y, pullDown.Host().WorldPosition().y);
    EXPECT_GT(rows->MaxOffset(), 300);
    // The rows must follow the finger by more than 80 of its 100 units, without a row being
    // chosen.
    Drag(PlaceOf(rows->Host()), {0, 100});
    EXPECT_TRUE(pullDown.IsOpen());
    EXPECT_GT(rows->Offset(), 80);
}

class FlowTest : public Screen {};

TEST_F(FlowTest, AButtonThatDoesNotFitBeginsANewLine) {
    auto* flow = Object::Create("Tags", Root())->Add<Flow>();
    flow->Host().SetPosition(-220, 100);
    flow->SetWidth(440);
    flow->SetGap({8, 10});
    std::vector<LabelButton*> buttons;
    for (const char* text :
         {"#切ない", "#幼なじみ", "#花火", "#年上の人", "#とても長い名前の札がここにひとつ", "#雨", "#夏"}) {
        auto* button = Layout::Load("Parts/LabelButton")->Instantiate(&flow->Host())->Get<LabelButton>();
        button->SetText(text);
        buttons.push_back(button);
    }
    buttons[2]->SetChosen(true);
    flow->Reposition();
    Tick();
    EXPECT_EQ(flow->LineCount(), 2);
    // Two lines of 32 and one gap of 10 make 74.
    EXPECT_EQ(flow->Height(), 2 * 32 + 10);
    for (std::size_t i = 0; i + 1 < buttons.size(); ++i) {
        const auto *one = buttons[i]->Get<Widget>(), *next = buttons[i + 1]->Get<Widget>();
        const float right = one->Host().Position().x + one->Size().x / 2;
        const float left = next->Host().Position().x - next->Size().x / 2;
        const bool isNextLine = one->Host().Position().y != next->Host().Position().y;
        // Within a line, neighbours must be 8 apart. Where a new line begins there is no gap to
        // measure, so 8 is compared with itself.
        EXPECT_NEAR(isNextLine ? 8 : left - right, 8, 0.01);
        EXPECT_LE(right, 440);
    }
    const Color plain = buttons[0]->Get<Widget>()->GetColor();
    EXPECT_NE(buttons[2]->Get<Widget>()->GetColor(), plain);
    buttons[2]->SetChosen(false);
    EXPECT_EQ(buttons[2]->Get<Widget>()->GetColor(), plain);
    flow->SetWidth(344);
    buttons[2]->SetText("閉店後の書店で、あなたが来るのを待っている人の、長い夜の話");
    EXPECT_LE(buttons[2]->Get<Widget>()->Size().x, 344) << "a button isn't wider than its line";
}

}  // namespace
