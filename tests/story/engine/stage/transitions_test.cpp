/*
 * Plays camera effects on a stage that shows the bookshop, and compares the screen with that scene
 * or with a plain colour. The fixture captures `scene_` before an effect plays, since it is the
 * reference for the later pictures. Tests move time on with `Tick`, `Wait` and `HowLong`, and
 * check both what is visible and whether the stage still holds up the story.
 */
#include "story/engine/site/site_config.h"
#include "story/engine/stage/blind_effect.h"
#include "story/engine/stage/flash_effect.h"
#include "tests/story/engine/stage/stage_run.h"

namespace ScriptEngine {
namespace {

class TransitionTest : public StageRun {
protected:
    TransitionTest() {
        Show({{FarType::BACKGROUND, MakeImage("bookshop")}});
        Tick(2);
        scene_ = Picture();
    }
    void Play(CameraEffectType effect) const { GetStage().AssignStoryActEffect(MakeCamera(effect), false); }
    void PlayNone() const { GetStage().AssignStoryActEffect(nullptr, false); }
    // Seconds until the transition has ended and the story may continue.
    float HowLong() const {
        // The limit of 300 frames ends the loop if a transition never finishes. Some tests ignore
        // the result and call this just to let a transition run out.
        int frames = 0;
        for (; GetStage().IsRunningEffect() && frames < 300; ++frames) Tick();
        return static_cast<float>(frames) * Frames::kTickSeconds;
    }
    static ::Image Plain(const Color& color) { return {800, 450, ::Image::ToPixel(color)}; }

    ::Image scene_;
};

TEST_F(TransitionTest, PausesTheStoryAndKeepsTheTransitionsLastFrameOnScreen) {
    struct Case {
        CameraEffectType effect{};
        float seconds = 0;
        ::Image last;
    };
    const Case cases[]{
        {CameraEffectType::FADE_OUT, 1, Plain(kBlack)},       {CameraEffectType::FADE_IN, 1, scene_},
        {CameraEffectType::WHITE_OUT, 1, Plain(kWhite)},      {CameraEffectType::WHITE_IN, 1, scene_},
        {CameraEffectType::SHUTTER_OUT, 0.6f, Plain(kBlack)}, {CameraEffectType::SHUTTER_IN, 0.6f, scene_},
        {CameraEffectType::WINK_OUT, 2, Plain(kBlack)},       {CameraEffectType::WINK_IN, 2, scene_},
        {CameraEffectType::WINK_IN_SLOWLY, 4, scene_},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(EnumName(each.effect));
        Play(each.effect);
        // The effect's own time plus two step waits, so a shutter of 0.6 seconds should take 0.6 +
        // 2 * STEP_WAIT.
        EXPECT_NEAR(HowLong(), each.seconds + 2 * BlindEffect::STEP_WAIT, 0.11f);
        // One more second shows that the last frame stays after the transition has ended.
        Wait(1);
        EXPECT_TRUE(LooksLike(Picture(), each.last));
    }
    Play(CameraEffectType::FADE_OUT);
    HowLong();
    // A step without an effect takes the black picture away again.
    PlayNone();
    EXPECT_TRUE(LooksLike(Picture(), scene_));
}

TEST_F(TransitionTest, HalfwayThroughAFadeOutTheSceneIsHalfAsBright) {
    Play(CameraEffectType::FADE_OUT);
    Wait(BlindEffect::STEP_WAIT);
    // The scene is still unchanged when the step wait ends, so the middle of the fade comes 0.5
    // seconds later.
    EXPECT_TRUE(LooksLike(Picture(), scene_, 2));
    Wait(0.5f);
    ::Image half = scene_;
    // Halves the three colour channels at once. The mask removes the bit that a channel gets from
    // its neighbour, and alpha is set to full: 0xff804020 becomes 0xff402010.
    for (::Image::Pixel& pixel : half.pixels) pixel = 0xff000000 | (pixel >> 1 & 0x7f7f7f);
    EXPECT_TRUE(LooksLike(Picture(), half, 5));
}

TEST_F(TransitionTest, ShutterAndEyelidEffectsUncoverTheStage) {
    Play(CameraEffectType::SHUTTER_IN);
    // Half of the shutter's 0.6 seconds.
    Wait(BlindEffect::STEP_WAIT + 0.3f);
    EXPECT_NEAR(Object::Find("blind_l")->Position().x, -400, 40);
    EXPECT_NEAR(Object::Find("blind_r")->Position().x, 400, 40);
    HowLong();
    Play(CameraEffectType::WINK_IN_SLOWLY);
    // On a stage 450 high, the expected positions are -135, -90 and -180.
    for (const float place : {-0.3f, -0.2f, -0.4f}) {  // opens, closes a little, and opens again
        Wait(place == -0.3f ? 1 + BlindEffect::STEP_WAIT : 1);
        EXPECT_NEAR(Object::Find("blind_l")->Position().y, 450 * place, 20);
    }
}

TEST_F(TransitionTest, OnlyOneTransitionRunsAtATime) {
    Play(CameraEffectType::FADE_OUT);
    Tick(3);
    Play(CameraEffectType::WHITE_OUT);  // ignored, because the first one is still running
    HowLong();
    EXPECT_TRUE(LooksLike(Picture(), Plain(kBlack)));
    for (const auto filter : {CameraEffectType::TWIRL, CameraEffectType::NOISE, CameraEffectType::SEPIA,
                              CameraEffectType::GRAY}) {
        PlayNone();
        Play(filter);
        EXPECT_FALSE(GetStage().IsRunningEffect());
        EXPECT_TRUE(LooksLike(Picture(), scene_)) << EnumName(filter);
    }
}

TEST_F(TransitionTest, TheSameFlashInTheNextStepIsNotRepeated) {
    const ::Image white = Plain(kWhite);
    const auto flashes = [&] {
        std::vector<int> shown;
        for (int frame = 0; frame < 20; ++frame) {
            Tick();
            // The match must be exact, so a frame counts only if the whole screen is white.
            if (Picture() == white) shown.push_back(frame);
            EXPECT_FALSE(GetStage().IsRunningEffect());
        }
        return shown;
    };
    Play(CameraEffectType::FLASH);
    EXPECT_EQ(flashes(), (std::vector{2, 6, 10}));
    Play(CameraEffectType::FLASH);
    EXPECT_TRUE(flashes().empty());
    // The empty step in between makes the stage treat the next flash as a new one.
    PlayNone();
    Play(CameraEffectType::FLASH);
    EXPECT_EQ(flashes().size(), 3);
}

}  // namespace
}  // namespace ScriptEngine
