/*
 * Tests the reader's settings windows, the social menu, the confirmation for skipping and the flip
 * book. Sliders are set by tapping at a share of their length. Results are read from
 * handler_->Setting() for the running story and from PlaySetting::Load() for what later stories
 * receive. Handlers assigned to Engine() record that the story is left or skipped.
 */
#include <gmock/gmock.h>

#include "platform/device/vibration.h"
#include "platform/files/assets.h"
#include "reader/options/option_dialog.h"
#include "story/engine/audio/audio_effect_player.h"
#include "story/engine/views/flip_book.h"
#include "story/engine/views/jump_dialog.h"
#include "story/engine/views/menu_social_dialog.h"
#include "story/engine/views/option_social_dialog.h"
#include "tests/reader/play_screen.h"
#include "tests/support/files.h"

namespace {

using namespace ScriptEngine;
using testing::ElementsAre;

// Counts vibrations instead of causing them. The int belongs to the caller and has to outlive the
// last vibration.
struct CountedVibration : Vibration {
    explicit CountedVibration(int& count) : count(count) {}
    void Vibrate() override { ++count; }
    int& count;
};

class OptionsTest : public PlayScreen {
protected:
    OptionsTest() { SetService<Vibration>(std::make_unique<CountedVibration>(vibrations_)); }

    // Taps the slider at this share of its length.
    static void Move(const Slider& slider, float value) {
        const auto* line = slider.Get<Widget>();
        Tap(PlaceOf(slider.Host()) + Vec2((value - 0.5f) * line->Size().x, 0));
    }

    int vibrations_ = 0;
};

TEST_F(OptionsTest, ApplyToThisStoryAndToLaterStories) {
    auto* options = NOptionDialog::Singleton();
    options->Show(handler_->Setting());
    Tick();
    Move(*options->SliderSeComponent, 0.2f);
    EXPECT_NEAR(handler_->Setting()->SeVolume, 0.2f, 0.01f);
    // One slider sets both sound effects and voices here, while the music keeps its volume of 0.5.
    EXPECT_NEAR(handler_->Setting()->VoiceVolume, 0.2f, 0.01f);
    EXPECT_EQ(handler_->Setting()->BgmVolume, 0.5f);
    Move(*options->SliderComponent, 0.8f);
    EXPECT_NEAR(options->PreviewComponent->Alpha(), 0.8f, 0.01f);
    Tap(options->VibrationOffComponent->Host());
    // A second tap must leave vibration off instead of switching it back on.
    Tap(options->VibrationOffComponent->Host());
    EXPECT_EQ(vibrations_, 0);
    EXPECT_FALSE(handler_->Setting()->EnableVibrate);
    Tap({5, 5});  // outside of the window
    EXPECT_FALSE(options->IsShown());

    const auto kept = PlaySetting::Load();
    EXPECT_NEAR(kept->SeVolume, 0.2f, 0.01f);
    EXPECT_NEAR(kept->BackBoardColor.alpha, 0.8f, 0.01f);
    EXPECT_FALSE(kept->EnableVibrate);
    options->Show(handler_->Setting());
    Tap(options->VibrationOnComponent->Host());
    EXPECT_EQ(vibrations_, 1);
}

TEST_F(OptionsTest, ChangingTheVolumeOfSoundEffectsPlaysASample) {
    auto* sounds = Object::Create("effect")->Add<AudioEffectPlayer>();
    sounds->SetConfig(handler_->GetConfig());
    auto* options = NOptionDialog::Singleton();
    options->Show(handler_->Setting());
    Move(*options->SliderBgmComponent, 0.2f);
    // The AudioSource appears only when a sample is played, so its absence shows that the music
    // slider stayed silent.
    EXPECT_FALSE(sounds->Get<AudioSource>());
    Move(*options->SliderSeComponent, 0.2f);
    ASSERT_TRUE(sounds->Get<AudioSource>());
    EXPECT_TRUE(sounds->Get<AudioSource>()->IsPlaying());
}

class EngineMenuTest : public OptionsTest {
protected:
    EngineMenuTest() {
        // The constructor runs for each test, but the static variable adds the folder only once
        // per process.
        static const bool isAdded = (Assets::AddFolder(SourceFolder() / "tests/reader/assets"), true);
        EXPECT_TRUE(isAdded);
        Layout::Load("Prefabs/Reader/Social")->Instantiate(Root());
        Tick();
    }
    static void Choose(const char* button) {
        EXPECT_FALSE(NMenuSocialDialog::Singleton()->IsShown());
        NMenuSocialDialog::Singleton()->Show();
        Tap(button);
        EXPECT_FALSE(NMenuSocialDialog::Singleton()->IsShown()) << button;
    }
};

TEST_F(EngineMenuTest, ButtonsChangeTheReadingSpeedOrLeaveTheStory) {
    Choose("SocialAuto");
    EXPECT_EQ(Speed(), TextSpeed::AUTO_LOW);
    Choose("SocialFast");
    EXPECT_EQ(Speed(), TextSpeed::SKIP);

    std::vector<FinishDestination> ways;
    Engine().OnDispatchFinishSetting = [&](const FinishSetting& setting) {
        ways.push_back(setting.Destination);
    };
    Choose("SocialMypage");
    EXPECT_THAT(ways, ElementsAre(FinishDestination::HOME));
}

TEST_F(EngineMenuTest, SkippingRequiresConfirmation) {
    for (const bool areFilled : {false, true}) {
        int ends = 0;
        // Assigned again in each round, because it refers to that round's ends.
        Engine().OnGotoAnotherScene = [&](const auto&) { ++ends; };
        NJumpDialog::Singleton()->Show(areFilled);
        EXPECT_EQ(NJumpDialog::Singleton()->LabelNotice->Text(),
                  areFilled ? "ストーリーをスキップします" : "選択肢までストーリーを\nスキップします");
        Tap("JumpYes");
        // Only the round with areFilled asks for another scene; the other one skips to the next
        // question within the story.
        EXPECT_EQ(ends, areFilled ? 1 : 0);
        EXPECT_FALSE(NJumpDialog::Singleton()->PanelObject->IsActive());
    }
}

TEST_F(EngineMenuTest, OptionsApplyToThisStoryAndToLaterStories) {
    Choose("SocialOption");
    auto* options = NOptionSocialDialog::Singleton();
    EXPECT_TRUE(options->IsShown());
    Move(*options->SliderTexboxTransparency, 0);
    Move(*options->SliderVoiceVolume, 1);
    EXPECT_EQ(handler_->Setting()->BackBoardColor, (Color{1, 1, 1, 0}));
    EXPECT_EQ(handler_->Setting()->VoiceVolume, 1);
    // Unlike in NOptionDialog, the voice has its own slider here, so sound effects keep their 0.5.
    EXPECT_EQ(handler_->Setting()->SeVolume, 0.5f);
    options->OnPressClose();
    EXPECT_EQ(PlaySetting::Load()->VoiceVolume, 1);
}

TEST_F(EngineMenuTest, TheFlipBookAnimationShowsFivePagesPerSecond) {
    auto* book = NReadyDialog::Singleton();
    book->Show();
    std::string pages;
    // Five pages per second at 30 frames per second means six frames for each page, so 18 frames
    // cover three pages.
    for (int i = 0; i < 18; ++i) {
        Tick();
        // Drops the first five characters of the picture's name. A page is added only when it
        // differs from the last one, so frames that repeat it count once.
        const std::string page = book->SpriteBooks->PictureName().substr(5) + " ";
        if (!pages.ends_with(page)) pages += page;
    }
    EXPECT_THAT(pages, testing::HasSubstr("plain book letter "));
}

}  // namespace
