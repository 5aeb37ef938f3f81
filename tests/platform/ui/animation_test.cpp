/*
 * Runs the clips of the layout Parts/Effect and checks which clip plays, what it does to the
 * objects and which callbacks it calls. The fixture makes a new instance of the layout for each
 * test. Callbacks in the clips reach Stage::Note, which appends words to the shared string notes,
 * so its content shows which callbacks ran and in which order.
 */
#include "platform/files/assets.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/animation/animator.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

std::string notes;

class Stage : public Component {
public:
    void Note(const std::string& text) { notes += text + " "; }
};
const auto type = ComponentType<Stage>("Stage").Method("Note", &Stage::Note);

class AnimationTest : public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/platform/assets"); }
    AnimationTest() {
        // The string outlives a test, so it is emptied before the new instance can write to it.
        notes.clear();
        effect_ = Layout::Load("Parts/Effect")->Instantiate(Root());
        animator_ = effect_->Get<Animator>();
    }
    Object* effect_ = nullptr;
    Animator* animator_ = nullptr;
};

TEST_F(AnimationTest, AClipChangesPropertiesAndRunsCallbacksAtSetTimes) {
    const Object& heart = *effect_->Child("Heart");
    auto* sprite = heart.Get<Sprite>();
    EXPECT_EQ(sprite->Alpha(), 0);  // already before the first frame
    EXPECT_EQ(heart.Position().y, -100);
    Wait(0.4f);
    EXPECT_EQ(notes, "begun ");
    EXPECT_NEAR(sprite->Alpha(), 0.4, 0.04);
    EXPECT_GT(heart.Position().y, -50);
    Wait(0.7f);
    // After 0.4 + 0.7 = 1.1 seconds the first clip is over, and the animator has gone on to Rest
    // by itself.
    EXPECT_EQ(notes, "begun half there ");
    EXPECT_EQ(heart.Position().y, 0);
    EXPECT_EQ(animator_->ClipName(), "Rest");
    Wait(1.4f);  // so that the clip repeats
    EXPECT_LT(sprite->GetColor().red, 0.3f);
    EXPECT_TRUE(animator_->IsPlaying());
}

TEST_F(AnimationTest, ATriggerStartsTheClipWhoseConditionsAreMet) {
    animator_->Trigger("Show");
    EXPECT_EQ(animator_->ClipName(), "Appear");  // this trigger only works in the state Rest
    // Finish still runs the callbacks that were left, so all three notes are there without any
    // waiting.
    animator_->Finish();
    EXPECT_EQ(notes, "begun half there ");
    animator_->Trigger("Show");
    EXPECT_EQ(animator_->ClipName(), "Common");
    Wait(0.6f);
    EXPECT_TRUE(effect_->Child("Star")->IsShown());
    EXPECT_FALSE(animator_->IsPlaying());

    animator_->Set("Rarity", 3);
    animator_->Trigger("Open");
    EXPECT_EQ(animator_->ClipName(), "Plain");
    Wait(1.1f);
    EXPECT_EQ(animator_->ClipName(), "Rest");  // after one second, the clip Plain starts the clip Rest
    // Rarity 3 alone led to Plain; with IsLast as well, the same trigger leads to Rare.
    animator_->Set("IsLast", true);
    animator_->Trigger("Open");
    EXPECT_EQ(animator_->ClipName(), "Rare");
    // A changed value can switch the clip at once, without a trigger or a frame.
    animator_->Set("TimeUp", true);
    EXPECT_EQ(animator_->ClipName(), "TimeUp");
    Wait(1);
    EXPECT_EQ(effect_->Scale(), Vec3(2));
    EXPECT_EQ(notes.find("never"), std::string::npos);
}

TEST_F(AnimationTest, RestartsWhenItsObjectIsShownAgain) {
    // Long enough for Appear to end, so that finding it again below proves a restart.
    Wait(1.5f);
    effect_->SetShown(false);
    effect_->SetShown(true);
    EXPECT_EQ(animator_->ClipName(), "Appear");
    EXPECT_EQ(effect_->Child("Heart")->Position().y, -100);
}

TEST_F(AnimationTest, ReportsUnknownClipsAndTriggers) {
    animator_->Play("Nowhere");
    animator_->Trigger("Nothing");
    EXPECT_EQ(TakeWarnings().size(), 2U);
}

}  // namespace
