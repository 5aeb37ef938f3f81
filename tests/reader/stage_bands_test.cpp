// On a tablet there are bands above and below the stage. Whatever covers or dims the stage does the same to
// the bands.

#include "platform/draw/display.h"
#include "reader/dialog/finish_dialog.h"
#include "story/engine/stage/blind_effect.h"
#include "tests/support/story_reader.h"

namespace {

using ScriptEngine::BlindEffect, ScriptEngine::CameraEffectType, ScriptEngine::NFinishDialog;

// The colour behind the exit dialog; its opacity is 164 / 255, about 0.64.
constexpr Color kDim = Color(0x0e / 255.0f, 0x14 / 255.0f, 0x38 / 255.0f, 0xa4 / 255.0f);

class StageBandsTest : public StoryReader {
protected:
    StageBandsTest() {
        Open();
        EXPECT_TRUE(WaitUntil(IsPlaying));
        // Changed only once the story is playing, so the bands appear around a stage that is
        // already there.
        Display::SetSize({1024, 768});
        Wait(1);
    }
    static std::array<Color, 2> Bands() {
        const Image picture = Picture();
        // The middle column, eight pixels from either edge: the last row is 767, and 767 - 759 =
        // 8.
        return {picture.At(512, 8), picture.At(512, 759)};
    }
};

TEST_F(StageBandsTest, TheBandsAboveAndBelowTheStageFadeWithTheStage) {
    const auto usual = Bands();
    auto* blind = BlindEffect::Singleton();
    const auto play = [&](CameraEffectType effect) {
        blind->On(effect);
        EXPECT_TRUE(WaitUntil([&] { return !blind->IsActive(); }));
    };
    // If the bands were black from the start, the check after FADE_OUT would prove nothing.
    EXPECT_NE(usual[0], kBlack);
    for (const auto& [effect, color] :
         {std::pair{CameraEffectType::FADE_OUT, kBlack}, std::pair{CameraEffectType::WHITE_OUT, kWhite},
          std::pair{CameraEffectType::WINK_OUT, kBlack}}) {
        // Each effect starts from the cover that the one before it left, with no fade-in between
        // them.
        play(effect);
        EXPECT_EQ(Bands(), (std::array{color, color})) << EnumName(effect);
    }
    play(CameraEffectType::FADE_IN);
    EXPECT_EQ(Bands(), usual);
}

TEST_F(StageBandsTest, TheBandsAboveAndBelowTheStageAreDimmedBehindTheExitDialog) {
    const auto usual = Bands();
    NFinishDialog::Singleton()->Show();
    Tick(2);
    const auto dimmed = Bands();
    for (const std::size_t band : {0, 1}) {
        // The colour is made opaque first, because its opacity already serves as the share in the
        // mix.
        const Color expected = Mix(usual[band], kDim.WithAlpha(1), kDim.alpha);
        EXPECT_NE(dimmed[band], usual[band]);
        // Allows for rounding: 0.01 is about two and a half of the 255 steps of a colour.
        EXPECT_NEAR(dimmed[band].red, expected.red, 0.01f);
        EXPECT_NEAR(dimmed[band].blue, expected.blue, 0.01f);
    }
}

}  // namespace
