/*
 * Checks how tweens change an object's values over time, and the curves that shape this change.
 * The fixture supplies one object with a widget, and most tests start an alpha tween on it, let
 * time pass and compare the alpha with the value worked out from duration and delay. A tween
 * belongs to its object: it waits while the object is hidden, and a new one of the same type takes
 * its place.
 */
#include "tests/support/screen.h"

namespace {

class TweenTest : public Screen {
protected:
    // Must be declared before the widget, which is added to it during initialisation.
    Object* object_ = Object::Create("object", Root());
    Widget* widget_ = object_->Add<Widget>();

    float After(float seconds) {
        Wait(seconds);
        return widget_->Alpha();
    }
};

TEST_F(TweenTest, RunsOnceAfterItsDelay) {
    int finished = 0;
    auto* tween = TweenAlpha::Begin(*object_, 0, 1, {.duration = 0.5f, .delay = 0.2f});
    tween->finished.Add([&] { ++finished; });
    EXPECT_EQ(widget_->Alpha(), 0);
    EXPECT_NEAR(After(0.2f), 0, 0.001f);
    // 0.4 seconds in all, less the delay of 0.2, is 0.2 of 0.5 seconds, or 0.4 of the way.
    EXPECT_NEAR(After(0.2f), 0.4f, 0.001f);
    EXPECT_EQ(finished, 0);
    EXPECT_EQ(After(0.3f), 1);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(tween->IsRunning());
    Tick();
    // A finished tween must not keep asking for frames, or the screen would be redrawn without
    // end.
    EXPECT_FALSE(Frames::IsDrawRequested());

    tween->SetDelay(0);
    tween->PlayBackward();
    // 0.1 of 0.5 seconds takes a fifth off the alpha.
    EXPECT_NEAR(After(0.1f), 0.8f, 0.001f);
    tween->PlayForward();
    EXPECT_NEAR(After(0.1f), 1, 0.001f);
}

TEST_F(TweenTest, ANewTweenReplacesARunningTweenOfTheSameType) {
    auto* first = TweenAlpha::Begin(*object_, 0, 1, {.duration = 1});
    EXPECT_NEAR(After(0.5f), 0.5f, 0.001f);
    auto* second = TweenAlpha::Begin(*object_, 0, {.duration = 0.2f});  // starts from the current value
    // The component is reused, so an older pointer now controls the new animation.
    EXPECT_EQ(first, second);
    EXPECT_NEAR(After(0.1f), 0.25f, 0.001f);
    EXPECT_EQ(After(0.1f), 0);
}

TEST_F(TweenTest, CanLoopOrGoBackAndForth) {
    for (const auto& [style, values] : {std::pair(TweenStyle::Loop, std::array{0.75f, 0.25f, 0.75f, 0.25f}),
                                        {TweenStyle::PingPong, std::array{0.75f, 0.75f, 0.25f, 0.25f}}}) {
        TweenAlpha::Begin(*object_, 0, 1, {.duration = 0.8f, .style = style});
        // A quarter of the duration, so that the samples avoid the turning points. They fall at
        // 0.75, 1.25, 1.75 and 2.25 durations: a loop shows the fraction, while going back and
        // forth mirrors the second pass.
        Wait(0.2f);
        for (const float value : values) EXPECT_NEAR(After(0.4f), value, 0.001f) << EnumName(style);
    }
}

TEST_F(TweenTest, StartsWhenItsObjectIsShown) {
    object_->SetShown(false);
    auto* tween = TweenAlpha::Begin(*object_, 0, 1, {.duration = 0.2f});
    EXPECT_EQ(After(1), 0);
    object_->SetShown(true);
    EXPECT_EQ(After(0.2f), 1);
    // Goes back to the start and stops there until the tween is enabled again.
    tween->Rewind();
    EXPECT_EQ(After(1), 0);
    tween->SetEnabled(true);
    EXPECT_EQ(After(0.2f), 1);
}

TEST_F(TweenTest, AnimatesEachKindOfValue) {
    const TweenTiming time{.duration = 1};
    TweenPosition::Begin(*object_, Vec3(0), Vec3(10, 20, 0), time);
    TweenScale::Begin(*object_, Vec3(1), Vec3(3), time);
    TweenRotation::Begin(*object_, Vec3(0, 0, 360), Vec3(0), time);
    TweenColor::Begin(*object_, kWhite, kBlack, time);
    Wait(0.5f);
    EXPECT_NEAR(glm::distance(object_->Position(), Vec3(5, 10, 0)), 0, 0.001f);
    EXPECT_NEAR(object_->Scale().x, 2, 0.001f);
    // Halfway from 360 to 0. Taking the shortest way between the two angles would not turn the
    // object at all.
    EXPECT_NEAR(object_->Rotation().z, 180, 0.01f);
    EXPECT_NEAR(widget_->GetColor().green, 0.5f, 0.001f);
}

TEST(Ease, StartsAtZeroAndEndsAtOne) {
    for (const Curve curve : {Curve::Linear, Curve::EaseIn, Curve::EaseOut, Curve::EaseInOut,
                              Curve::EaseInBack, Curve::EaseOutBack}) {
        EXPECT_NEAR(Ease(curve, 0), 0, 1e-5f) << EnumName(curve);
        EXPECT_NEAR(Ease(curve, 1), 1, 1e-5f) << EnumName(curve);
    }
    // The "back" curves leave the range from 0 to 1 on the way, so callers can't rely on it.
    EXPECT_LT(Ease(Curve::EaseInBack, 0.3f), 0);
    EXPECT_GT(Ease(Curve::EaseOutBack, 0.7f), 1);
}

}  // namespace
