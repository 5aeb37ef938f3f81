/*
 * Checks that a button with a TapDelay accepts a tap only after about a second without changes to
 * the button or touches on the screen, and that it looks disabled while it waits. The tests create
 * plain 40 x 40 objects in the middle of the screen with Make, cause a change, and tap shortly
 * before or after the second has passed.
 */
#include "platform/ui/tap_delay.h"

#include "tests/support/screen.h"

namespace {

class TapDelayTest : public Screen {
protected:
    static Object& Make(const std::string& name, int depth) {
        Object* object = Object::Create(name, Root());
        object->Add<Panel>()->SetDepth(depth);
        object->Add<Widget>()->SetSize({40, 40});
        return *object;
    }
};

TEST_F(TapDelayTest, AButtonAcceptsATapOneSecondAfterTheLastChangeOrTouch) {
    constexpr Vec2 kMiddle(240, 427), kElsewhere(100, 100);
    Object &button = Make("pay", 0), &cover = Make("popup", 1);
    int taps = 0;
    button.Add<Button>()->tap.Add([&taps] { ++taps; });
    button.Add<TapDelay>();
    cover.Add<TouchArea>();
    cover.SetShown(false);
    // Each change runs twice, followed by a tap after 0.9 seconds, which must be ignored, and
    // after 1.1 seconds, which must count. The ticks inside a change let a frame pass in the
    // intermediate state. In the last entry the finger rests for 1.2 seconds first, so its press
    // is too old to matter and only the movement can restart the second.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"it was shown", [&] { button.SetShown(false), Tick(), button.SetShown(true); }},
        {"it has faded in",
         [&] { button.Get<Widget>()->SetAlpha(0.5f), Tick(2), button.Get<Widget>()->SetAlpha(1); }},
        {"it was uncovered", [&] { cover.SetShown(true), Tick(2), cover.SetShown(false); }},
        {"it was tapped", [&] { Tap(kMiddle); }},
        {"a touch elsewhere", [&] { Tap(kElsewhere); }},
        {"a finger rests elsewhere", [&] { Touches::Press(1, kElsewhere), Tick(); }},
        {"a finger drags elsewhere", [&] {
             Touches::Press(1, kElsewhere), Wait(1.2f), Touches::Move(1, kElsewhere + Vec2(90, 0)), Tick();
         }}};
    for (const auto& [name, change] : changes) {
        for (const bool isOver : {false, true}) {
            // Lifts the finger that some changes leave on the screen. The wait that follows lets
            // the effects of the previous round expire.
            Touches::Release(1, kElsewhere);
            Wait(1.2f);
            change();
            Wait(isOver ? 1.1f : 0.9f);
            // Some changes may tap the button themselves, so counting starts here.
            taps = 0;
            Tap(kMiddle);
            EXPECT_EQ(taps, isOver ? 1 : 0) << name;
        }
    }
}

// For example a thumb that holds the phone.
TEST_F(TapDelayTest, AFingerThatTremblesOrRollsElsewhereDoesNotRestartTheSecond) {
    constexpr Vec2 kMiddle(240, 427), kElsewhere(100, 100);
    int taps = 0;
    Object& button = Make("pay", 0);
    button.Add<Button>()->tap.Add([&taps] { ++taps; });
    button.Add<TapDelay>();
    Touches::Press(1, kElsewhere - Vec2(0, 90));
    for (int i = 0; i < 12; ++i) {  // a drag, then small movements
        Tick();
        // The first move is 90 units long and restarts the second. The other eleven are about 3
        // units each and take more than a second together, so the tap counts only if they don't
        // restart it.
        Touches::Move(1, kElsewhere + Vec2(3 * i, i % 2));
        Wait(0.1f);
    }
    Tap(kMiddle);
    EXPECT_EQ(taps, 1);
}

TEST_F(TapDelayTest, AWaitingButtonLooksDisabled) {
    Object &button = Make("pay", 0), &cancel = Make("cancel", 0);
    cancel.SetPosition(100, 100);
    auto& look = *button.Add<Button>();
    button.Add<TapDelay>();
    const Vec2 place = PlaceOf(button);
    Wait(0.5f);
    EXPECT_EQ(look.State(), ButtonState::Disabled);
    Touches::Press(0, place);  // too early
    Wait(1.5f);
    EXPECT_EQ(look.State(), ButtonState::Disabled) << "lifting this finger will do nothing";
    Touches::Release(0, place);
    Wait(1.2f);
    EXPECT_EQ(look.State(), ButtonState::Normal);
    cancel.Add<Button>()->tap.Add([&] { TweenAlpha::Begin(button, 0, {.duration = 0.3f}); });
    Touches::Press(0, PlaceOf(cancel));
    Wait(0.1f);
    Touches::Release(0, PlaceOf(cancel));
    Wait(0.1f);
    // The fade takes 0.3 seconds from the tap on the other button. This check comes 0.1 seconds
    // into it, the next one after its end.
    EXPECT_EQ(look.State(), ButtonState::Normal) << "while its popup fades out";
    Wait(0.3f);
    EXPECT_EQ(look.State(), ButtonState::Disabled) << "when it appears again";
}

TEST_F(TapDelayTest, AReaderWhoKeepsTappingPaysNothing) {
    int taps = 0;
    Object& button = Make("pay", 0);
    button.Add<Button>()->tap.Add([&taps] { ++taps; });
    button.Add<TapDelay>();
    // The taps are 0.8 seconds apart, so each one restarts the second before it is over.
    for (int i = 0; i < 9; ++i) {
        Tap(PlaceOf(button));
        Wait(0.8f);
    }
    EXPECT_EQ(taps, 0);
}

}  // namespace
