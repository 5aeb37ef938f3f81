/*
 * Checks which taps a button accepts and which it ignores because they probably weren't meant for
 * it, such as rapid taps that hit a button which has just appeared. The tests build buttons with
 * MakeButton, tap them at set intervals and compare tapped_, where each accepted tap has added the
 * name of its button. ToBeRead, Harmless, GoesOn and Toggle, added to a button or its popup,
 * change how long taps are ignored. The waits are chosen close to these limits, so small changes
 * to them can alter what a test proves. Loops that create buttons destroy them before the next
 * round, often with a pause so that earlier taps don't count there.
 */
#include "platform/ui/tap_guard.h"

#include "platform/ui/early_taps.h"
#include "platform/ui/lists/scroll_view.h"
#include "tests/support/screen.h"

namespace {

constexpr Vec2 kMiddle(240, 427);

class TapGuardTest : public Screen {
protected:
    // The button is 40 x 40 and lies x units to the right of its parent's middle. Of two buttons
    // in the same place, the one with the greater depth gets the touch. The handler copies the
    // name but refers to the test, which owns tapped_.
    Object& MakeButton(const std::string& name, float x = 0, int depth = 0, Object* parent = Root()) {
        Object* object = Object::Create(name, parent);
        object->SetPosition(x, 0);
        auto* widget = object->Add<Widget>();
        widget->SetSize({40, 40});
        widget->SetDepth(depth);
        object->Add<Button>()->tap.Add([this, name] { tapped_ += name; });
        return *object;
    }
    // Hides the Tap functions of Screen, so the tests here state how long they wait after a tap.
    // The time between two taps is thus the `rest` of the first plus any Wait.
    void Tap(Vec2 place, float rest) {
        Screen::Tap(place);
        Wait(rest);
    }

    std::string tapped_;
};

TEST_F(TapGuardTest, ButtonsShownFromTheStartAcceptEveryTap) {
    for (int i = 0; i < 5; ++i) MakeButton(std::to_string(i), 42.0f * static_cast<float>(i));
    Wait(1);
    for (int i = 0; i < 3; ++i) Tap(kMiddle, 0.1f);
    // Neighbours are 42 apart and 40 wide, so each tap hits one button. All were shown long
    // before, so neither the repeated taps nor the quick change of button costs a tap.
    for (int i = 1; i < 5; ++i) Tap(kMiddle + Vec2(42.0f * static_cast<float>(i), 0), 0.2f);
    EXPECT_EQ(tapped_, "0001234");
}

// The first tap shows a new button in front of the tapped one, or uncovers a button behind it.
TEST_F(TapGuardTest, ANewButtonIgnoresRapidTapsForUpToFourSeconds) {
    // The first value tells whether the tap shows the upper button or hides it, the second adds to
    // the pause before the last tap. The first pair names its type so that the others can be plain
    // braces.
    for (const auto& [opens, rest] : {std::pair(true, 0.2f), {false, 0.2f}, {true, 0.0f}, {false, 0.0f}}) {
        tapped_.clear();
        Object &upper = MakeButton("u", 0, 1), &lower = MakeButton("l");
        upper.SetShown(!opens);
        (opens ? lower : upper).Get<Button>()->tap.Add([&] { upper.SetShown(opens); });
        Wait(1);
        // These taps come about 0, 0.9, 1.8, 2.7 and 3.6 seconds after the first, which changes
        // the buttons. The last tap follows at 4.5 seconds without a real pause, or at 4.7 after a
        // pause of 1.1.
        for (int i = 0; i < 5; ++i) Tap(kMiddle, 0.9f);
        EXPECT_EQ(tapped_, opens ? "l" : "u") << "taps without a pause are ignored";
        Wait(rest);
        Tap(kMiddle, 0);
        EXPECT_EQ(tapped_, opens ? "lu" : "ul") << "a tap counts after a pause or four seconds";
        for (Object* each : {&upper, &lower}) each->DestroyNow();
        Wait(1);
    }
}

// A notice costs nothing: its button is marked as Harmless, or is its only button.
TEST_F(TapGuardTest, ANoticeAcceptsTapsOneSecondAfterItAppears) {
    for (const bool isMarked : {true, false}) {
        tapped_.clear();
        Object& notice = *Object::Create("notice", Root());
        notice.Add<ToBeRead>();
        Object &first = MakeButton("1"), &second = MakeButton("2", 0, 1, &notice);
        if (isMarked) {
            second.Add<Harmless>();
            // Gives the notice a second button, so that its being the only one can't be the reason
            // why the tap is accepted.
            MakeButton("3", 100, 1, &notice);
        }
        notice.SetShown(false);
        first.Get<Button>()->tap.Add([&] {
            notice.SetShown(true);
            notice.Get<ToBeRead>()->MarkShown();
        });
        Wait(1);
        // After the tap that opens the notice, three more come at 0.3, 0.6 and 0.9 seconds and are
        // ignored. The next, at 1.2 seconds, counts although it follows just 0.3 seconds after the
        // one before.
        for (int i = 0; i < 4; ++i) Tap(kMiddle, 0.3f);
        EXPECT_EQ(tapped_, "1");
        Tap(kMiddle, 0);
        EXPECT_EQ(tapped_, "12");
        for (Object* each : {&first, &notice}) each->DestroyNow();
        Wait(1);
    }
}

// For a button that costs nothing, a pause of 0.8 seconds ends a series of rapid taps.
TEST_F(TapGuardTest, AButtonRevealedByATapIgnoresFurtherRapidTaps) {
    Object &upper = MakeButton("u", 0, 1), &lower = MakeButton("l");
    lower.Add<Harmless>();
    upper.Get<Button>()->tap.Add([&] { upper.SetShown(false); });
    Wait(1);
    for (int i = 0; i < 5; ++i) Tap(kMiddle, 0.7f);
    EXPECT_EQ(tapped_, "u");
    // Makes the pause 0.7 + 0.1 = 0.8 seconds. The lower button was uncovered about 3.6 seconds
    // ago, so it is the pause that counts here and not the limit of four seconds.
    Wait(0.1f);
    Tap(kMiddle, 0);
    EXPECT_EQ(tapped_, "ul");
}

// A button may move when a list above it is collapsed, for example.
TEST_F(TapGuardTest, AButtonThatMovesUnderTheFingerIgnoresRapidTaps) {
    Object &first = MakeButton("first"), &next = MakeButton("next", 42);
    first.Get<Button>()->tap.Add([&] {
        first.SetShown(false);
        // This button has been visible from the start. Its new place under the finger is what
        // makes it ignore the taps.
        next.SetPosition(0, 0);
    });
    Wait(1);
    for (int i = 0; i < 4; ++i) Tap(kMiddle, 0.7f);
    EXPECT_EQ(tapped_, "first");
}

TEST_F(TapGuardTest, RapidTapsSwitchAToggleOnlyOnce) {
    MakeButton("a").Add<Toggle>();
    MakeButton("b", 42).Add<Toggle>();
    MakeButton("+", -42);
    Wait(1);
    for (int i = 0; i < 4; ++i) Tap(kMiddle, 0.7f);
    // The series on the first toggle doesn't block its neighbours: the other toggle and the plain
    // button each accept a tap after 0.7 seconds.
    Tap(kMiddle + Vec2(42, 0), 0.7f);
    Tap(kMiddle - Vec2(42, 0), 0.7f);
    EXPECT_EQ(tapped_, "ab+");
    // The first toggle accepts a tap again 1.1 seconds after the last tap on the screen.
    Wait(0.4f);
    Tap(kMiddle, 0);
    EXPECT_EQ(tapped_, "ab+a");
}

// If a question opens in front of the toggle, the tap is ignored.
TEST_F(TapGuardTest, AToggleAcceptsItsNextTapAfterOneSecond) {
    for (const bool isAsked : {false, true}) {
        Object& popup = *Object::Create("popup", Root());
        popup.Add<ToBeRead>();
        Object& star = MakeButton("star", 0, 0, &popup);
        star.Add<Toggle>();
        MakeButton("read", 100, 0, &popup);
        Wait(2);
        tapped_.clear();
        Tap(kMiddle, 0.3f);
        // Called 0.3 seconds after the tap. The next tap comes 0.7 seconds after this call but a
        // full second after the first tap, and it must count if no question is in front.
        IgnoreEarlyTaps(star);
        Wait(0.1f);
        // The question is a child of the popup, so it is destroyed with it. It is 0.6 seconds old
        // when the tap hits it.
        if (isAsked) MakeButton("yes", 0, 1, &popup).Add<ToBeRead>();
        Wait(0.6f);
        Tap(kMiddle, 0);
        EXPECT_EQ(tapped_, isAsked ? "star" : "starstar");
        popup.DestroyNow();
        Wait(1);
    }
}

// A list in a popup opens, closes when an entry is chosen, and opens again.
TEST_F(TapGuardTest, RapidTapsOnDifferentButtonsAreAllAccepted) {
    Object& popup = *Object::Create("popup", Root());
    popup.Add<ToBeRead>();
    Object &list = MakeButton("list", 0, 0, &popup), &entry = MakeButton("entry", 100, 0, &popup);
    MakeButton("buy", 200, 0, &popup);
    list.Add<Toggle>();
    entry.SetShown(false);
    list.Get<Button>()->tap.Add([&] { entry.SetShown(true); });
    entry.Get<Button>()->tap.Add([&] { entry.SetShown(false); });
    Wait(2);
    Tap(kMiddle, 0.5f);
    Tap(kMiddle + Vec2(100, 0), 0.2f);
    // The second tap on the toggle comes 0.7 seconds after its first, which would be too early in
    // an unbroken series. The tap on the entry in between makes it count.
    Tap(kMiddle, 0);
    EXPECT_EQ(tapped_, "listentrylist");
}

// A swipe over a question moves nothing, so it doesn't end the series of taps.
TEST_F(TapGuardTest, AfterASwipeANewQuestionStillIgnoresEarlyTaps) {
    MakeButton("first");
    Object& question = MakeButton("yes", 0, 1);
    question.Add<ToBeRead>();
    // Both swipes run 100 units below the buttons and don't touch them. One starts below the
    // middle and moves away to the left, the other starts 150 to the right of it and moves closer.
    const auto swipe = [](float from) { Drag(kMiddle + Vec2(from, -100), {-100, 0}); };
    // The question opens straight after the tap, or after a pause of 1.5 seconds. In both cases
    // the second tap comes 0.8 seconds after it opens, which is too early.
    for (const float comesAfter : {0.0f, 1.5f}) {
        for (const float from : {0.0f, 150.0f}) {
            question.SetShown(false);
            Wait(1);
            tapped_.clear();
            Tap(kMiddle, comesAfter);
            question.SetShown(true);
            question.Get<ToBeRead>()->MarkShown();
            Wait(0.4f);
            swipe(from);
            Wait(0.4f);
            Tap(kMiddle, 0);
            EXPECT_EQ(tapped_, "first") << comesAfter << ", from " << from;
        }
    }
    // Lies in front of the question, so the last tap goes to this button. It has been visible for
    // three seconds, and the swipe just before the tap must not make it wait longer.
    MakeButton("next", 0, 2);
    Wait(3);
    swipe(150);
    Tap(kMiddle, 0);
    EXPECT_EQ(tapped_, "firstnext") << "taps count again after three seconds";
}

// On a slow phone, touches wait for the next frame, and the question may open before that.
TEST_F(TapGuardTest, AQuestionIgnoresTapsMadeBeforeItOpened) {
    MakeButton("menu", 100);
    Wait(1);
    // No frame runs between these touches, so all three wait in line. The first two belong to the
    // menu and must still reach it. The third is at the place where the question is created before
    // the next frame, and must not answer it.
    for (const float x : {100.0f, 100.0f, 0.0f}) {
        Touches::Press(0, kMiddle + Vec2(x, 0));
        Touches::Release(0, kMiddle + Vec2(x, 0));
    }
    MakeButton("yes").Add<ToBeRead>();
    for (int i = 0; i < 6; ++i) Frames::Tick(0.25f);
    EXPECT_EQ(tapped_, "menumenu");
}

// If a question is too new for the first tap, it also ignores the rapid taps that follow.
TEST_F(TapGuardTest, RapidTapsRightAfterAQuestionAppearsAreIgnored) {
    for (const auto& [isRead, isHarmless] : {std::pair(true, true), {true, false}, {false, false}}) {
        tapped_.clear();
        Object& late = MakeButton("late");
        if (isRead) late.Add<ToBeRead>();
        // A disabled Harmless must count as none, so the second case is a question with a cost.
        late.Add<Harmless>()->SetEnabled(isHarmless);
        Wait(0.2f);
        // The taps come 0.2, 0.9 and 1.6 seconds after the button appears. A question with a cost
        // ignores all three, while the other cases accept two of them.
        for (int i = 0; i < 3; ++i) Tap(kMiddle, 0.7f);
        EXPECT_EQ(tapped_, isRead && !isHarmless ? "" : "latelate");
        late.DestroyNow();
        Wait(1);
    }
}

// The question is already fully visible when it ignores the earlier tap.
TEST_F(TapGuardTest, OneSecondAfterAnIgnoredTapAQuestionAcceptsTaps) {
    MakeButton("menu");
    MakeButton("menu", 100);
    for (const auto& [from, rest] : {std::pair(100.0f, 0.4f), {0.0f, 0.4f}, {0.0f, 1.1f}}) {
        Wait(5);
        // The question appears a second after this tap, which was made either in the same place or
        // 100 units beside it.
        Tap(kMiddle + Vec2(from, 0), 1);
        Object& question = MakeButton("yes", 0, 1);
        question.Add<ToBeRead>();
        Wait(rest);
        tapped_.clear();
        // With a rest of 0.4 the three taps come 0.4, 0.85 and 1.3 seconds after the question
        // appears, with 1.1 they come after 1.1, 1.55 and 2 seconds. The third counts each time,
        // although it follows the second without a pause.
        for (int i = 0; i < 2; ++i) Tap(kMiddle, 0.45f);
        EXPECT_EQ(tapped_, "") << "from " << from << ", after " << rest << " s";
        Tap(kMiddle, 0);
        EXPECT_EQ(tapped_, "yes") << "from " << from << ", after " << rest << " s";
        question.DestroyNow();
    }
}

TEST_F(TapGuardTest, AfterFourSecondsAQuestionAcceptsRapidTapsExceptDuringAStory) {
    for (const bool isStory : {false, true}) {
        Object &first = MakeButton("first"), &question = MakeButton("yes", 0, 1);
        question.Add<ToBeRead>();
        question.SetShown(false);
        if (isStory) first.Add<GoesOn>();
        first.Get<Button>()->tap.Add([&] {
            question.SetShown(true);
            question.Get<ToBeRead>()->MarkShown();
        });
        Wait(1);
        tapped_.clear();
        // The first tap opens the question and the last of the five comes 3.6 seconds later. The
        // tap after the loop, at 4.5 seconds, counts unless the button that opened the question is
        // marked with GoesOn.
        for (int i = 0; i < 5; ++i) Tap(kMiddle, 0.9f);
        EXPECT_EQ(tapped_, "first");
        Tap(kMiddle, 0);
        EXPECT_EQ(tapped_, isStory ? "first" : "firstyes");
        for (Object* each : {&first, &question}) each->DestroyNow();
        Wait(1);
    }
}

// If the question costs nothing, one second is enough.
TEST_F(TapGuardTest, DuringAStoryAQuestionAcceptsTapsAfterTwoSeconds) {
    MakeButton("page", 0, 0).Add<GoesOn>();
    MakeButton("page", -100).Add<GoesOn>();
    MakeButton("menu", 100);
    for (const auto& [isHarmless, rest] : {std::pair(false, 2.2f), {true, 1.2f}}) {
        for (const bool readsOn : {true, false}) {
            Wait(1.1f);
            // Two quick taps on different pages, as when reading on. The tap on the menu that may
            // follow is the last one before the question, and it ends the reading.
            for (const float way : {100.0f, 0.0f}) Tap(kMiddle - Vec2(way, 0), 0.4f);
            if (!readsOn) Tap(kMiddle + Vec2(100, 0), 0);
            // The second question appears right after the first is answered and must behave in the
            // same way, so an answer doesn't end the story as the menu does.
            for (const char* name : {"answer", "yes"}) {
                Object& question = MakeButton(name, 0, 1);
                question.Add<Harmless>()->SetEnabled(isHarmless);
                Wait(rest);
                tapped_.clear();
                // While the reader reads on, this tap is ignored 2.2 seconds after a question with
                // a cost appears, or 1.2 seconds after a harmless one, and the tap 1.1 seconds
                // later counts. After the menu, this one already counts.
                Tap(kMiddle, 1.1f);
                EXPECT_EQ(tapped_, readsOn ? "" : name);
                tapped_.clear();
                Tap(kMiddle, 0);
                EXPECT_EQ(tapped_, name);
                question.DestroyNow();
            }
        }
    }
}

// A tap in the same place, or on a story, may have opened the question. After a tap on another button, the
// question accepts a tap immediately. It makes no difference if a second finger rests on the screen.
TEST_F(TapGuardTest, AQuestionOpenedByATapIgnoresTapsForOneSecond) {
    MakeButton("page", 100).Add<GoesOn>();
    Object& list = *Object::Create("list", Root());
    list.Add<ScrollView>();
    list.Get<Panel>()->SetClip({60, 60});
    list.Get<Panel>()->SetDepth(-1);
    MakeButton("menu", 0, 0, &list);
    MakeButton("menu", -100);
    Wait(1);
    const struct {
        const char* name;
        // `from` is where the tap lands, in units to the right of the middle. If `way` isn't 0,
        // the finger is dragged up by that much from the middle instead. The list around the
        // middle button can take a long drag, so 20 units still count as a tap and 100 don't.
        float from, way;
        bool isTaken;
    } cases[] = {{"a tap in the same place", 0, 0, false},
                 {"a tap that slips", 0, 20, false},
                 {"a tap on the page", 100, 0, false},
                 {"a tap on a menu", -100, 0, true},
                 {"a drag", 0, 100, true}};
    // The second finger is absent, rests on an empty place or rests on the page button. The small
    // move shows that a thumb that isn't quite still changes nothing either.
    for (const float thumb : {0.0f, 200.0f, 100.0f}) {
        if (thumb != 0) Touches::Press(1, kMiddle + Vec2(thumb, 0));
        Tick();
        Touches::Move(1, kMiddle + Vec2(thumb, 20));
        for (const auto& [name, from, way, isTaken] : cases) {
            way != 0 ? Drag(kMiddle, {0, way}) : Tap(kMiddle + Vec2(from, 0), 0.5f);
            Object& question = MakeButton("yes", 0, 1);
            question.Add<ToBeRead>();
            // The question is 0.7 seconds old at the tap, which is too early after a tap that may
            // have opened it but enough after another button or a drag.
            Wait(0.7f);
            tapped_.clear();
            Tap(kMiddle, 0);
            EXPECT_EQ(tapped_, isTaken ? "yes" : "") << name << ", thumb at " << thumb;
            question.DestroyNow();
            Wait(5);
        }
        Touches::Release(1, kMiddle + Vec2(thumb, 20));
        Tick();
    }
}

// Another finger touches the screen after the question has appeared. It stays there, or is lifted before the
// tap.
TEST_F(TapGuardTest, AfterATouchElsewhereANewQuestionStillIgnoresEarlyTaps) {
    constexpr Vec2 kElsewhere = kMiddle + Vec2(150, 0);
    MakeButton("price");
    Object& other = *Object::Create("other", Root());
    other.SetPosition(150, 0);
    other.Add<Widget>()->SetSize({40, 40});
    for (const char* touched : {"nothing", "a ground", "a button", "a list"}) {
        // Compared as string_view, since two plain character pointers would compare addresses. The
        // components stay on the object, so each later kind is added to the ones before.
        if (touched == std::string_view("a ground")) other.Add<TouchArea>();
        if (touched == std::string_view("a button")) other.Add<Button>();
        if (touched == std::string_view("a list")) other.Add<ScrollView>();
        const Vec2 end = kElsewhere + Vec2(0, other.Get<ScrollView>() ? 100 : 0);
        for (const float comesAfter : {0.2f, 1.0f, 3.0f}) {
            // Finger 0 touches elsewhere. In the first round it is lifted and then makes the tap
            // itself, in the second it stays down while finger 1 taps.
            for (const int finger : {0, 1}) {
                Wait(2);
                Tap(kMiddle, comesAfter);
                Object& question = MakeButton("buy", 0, 1);
                question.Add<ToBeRead>();
                Wait(0.1f);
                Touches::Press(0, kElsewhere);
                Wait(0.1f);
                Touches::Move(0, end);
                if (finger == 0) Touches::Release(0, end);
                Wait(0.5f);
                tapped_.clear();
                // The question is about 0.7 seconds old here, however long ago the tap on the
                // button below it was.
                Touches::Press(finger, kMiddle);
                Wait(0.1f);
                Touches::Release(finger, kMiddle);
                Wait(0.1f);
                EXPECT_EQ(tapped_, "") << touched << ", " << comesAfter << " s, finger " << finger;
                Touches::Release(0, end);
                question.DestroyNow();
            }
        }
    }
}

TEST_F(TapGuardTest, ANewButtonAcceptsTapsSoonerIfItCostsNothing) {
    for (const bool isHarmless : {true, false}) {
        tapped_.clear();
        Object &first = MakeButton("first"), &late = MakeButton("late", 44);
        late.Add<Harmless>()->SetEnabled(isHarmless);
        late.SetShown(false);
        first.Get<Button>()->tap.Add([&] { late.SetShown(true); });
        Wait(1);
        Tap(kMiddle, 0.6f);
        // The new button lies beside the tapped one and is 0.6 seconds old, enough for a harmless
        // button but too early for another.
        Tap(kMiddle + Vec2(44, 0), 1);
        EXPECT_EQ(tapped_, isHarmless ? "firstlate" : "first");
        for (Object* each : {&first, &late}) each->DestroyNow();
    }
}

TEST_F(TapGuardTest, ANewButtonCanBeDraggedImmediately) {
    Object& next = MakeButton("next", 0, 1);
    next.SetShown(false);
    Vec2 pressed(0), way(0);
    // Only taps have to wait: a press and a drag must reach the new button 0.2 seconds after it
    // appears, with the true starting point and the full distance of 60.
    next.Get<TouchArea>()->press.Add([&](const Touch& touch) { pressed = touch.position; });
    next.Get<TouchArea>()->drag.Add([&](const Touch& touch) { way = touch.position - pressed; });
    MakeButton("first").Get<Button>()->tap.Add([&] { next.SetShown(true); });
    Wait(1);
    Tap(kMiddle, 0.2f);
    Drag(kMiddle, {60, 0});
    EXPECT_EQ(pressed, kMiddle);
    EXPECT_EQ(way, Vec2(60, 0));
    Wait(0.4f);
    Tap(kMiddle, 0);
    EXPECT_EQ(tapped_, "first") << "a drag that moved nothing must not end the series";
}

}  // namespace
