/*
 * Checks which touch area gets a finger's press, drag, release and tap, and when a tap is
 * withheld. Areas made by the fixture's helper write their events into one shared list of notes,
 * which the tests compare with the expected order. Press, Move and Release only queue a touch and
 * the handlers run in a later Tick, so a test must advance the frames before it reads the notes.
 * Time matters as well: a tap soon after another one at the same place may be refused, so tests
 * wait between steps that must not influence each other.
 */
#include "tests/support/screen.h"

namespace {

class TouchTest : public Screen {
protected:
    std::vector<std::string> notes_;

    // The place counts from the middle of the screen: {50, 0} with a width of 100 covers x from
    // 240 to 340. The handlers copy the name because they run after this call has returned.
    Object* MakeArea(const std::string& name, Vec2 place, Vec2 size, int depth) {
        Object* object = Object::Create(name, Root());
        object->SetPosition(place.x, place.y);
        auto* widget = object->Add<Widget>();
        widget->SetSize(size);
        widget->SetDepth(depth);
        auto* area = object->Add<TouchArea>();
        area->press.Add([this, name](const Touch&) { notes_.push_back(name + " press"); });
        area->drag.Add([this, name](const Touch& touch) {
            notes_.push_back(fmt::format("{} drag {} {}", name, touch.delta.x, touch.delta.y));
        });
        area->release.Add([this, name](const Touch&) { notes_.push_back(name + " release"); });
        area->tap.Add([this, name] { notes_.push_back(name + " tap"); });
        return object;
    }
    // Leaves the list empty, so each expectation sees only the events since the previous call.
    std::vector<std::string> Take() { return std::exchange(notes_, {}); }
};

using Notes = std::vector<std::string>;
// Half of the 480 x 854 screen, where an object at position {0, 0} has its centre.
constexpr Vec2 kMiddle(240, 427);

TEST_F(TouchTest, OnlyTheTopmostTouchAreaReceivesATouch) {
    Object* low = MakeArea("low", {0, 0}, {200, 200}, 1);
    Object* high = MakeArea("high", {50, 0}, {100, 100}, 2);
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"high press", "high release", "high tap"}));
    // Left of the high area, which begins at the middle, but still inside the low one, which
    // reaches 100 to each side.
    Tap(kMiddle - Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"low press", "low release", "low tap"}));

    low->Add<Panel>()->SetDepth(5);  // the panel's depth counts before the widget's
    // A second is longer than the time in which a repeated tap at one place can be refused, so the
    // next result depends on the depths alone.
    Wait(1);
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"low press", "low release", "low tap"}));

    // A fully transparent widget no longer takes touches, although its panel is still the topmost.
    low->Get<Widget>()->SetAlpha(0);
    Wait(1);
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"high press", "high release", "high tap"}));

    high->Get<TouchArea>()->SetEnabled(false);
    Wait(1);
    Tap(kMiddle + Vec2(50, 0));
    // The high area is disabled and the low one transparent, so nobody receives the tap.
    EXPECT_EQ(Take(), Notes());
}

TEST_F(TouchTest, ADragIsNotATap) {
    MakeArea("area", {0, 0}, {100, 100}, 0);
    Wait(0.6f);
    // Two steps of 15 add up to 30, which is too far for a tap. The single step of 20 below is
    // reported as a drag, too, but doesn't cancel the tap.
    Drag(kMiddle, {30, 0}, 2);
    EXPECT_EQ(Take(), Notes({"area press", "area drag 15 0", "area drag 15 0", "area release"}));
    Drag(kMiddle, {20, 0}, 1);  // a short movement, as of a trembling hand, is still a tap
    EXPECT_EQ(Take(), Notes({"area press", "area drag 20 0", "area release", "area tap"}));
}

TEST_F(TouchTest, EachFingerIsTrackedSeparately) {
    MakeArea("left", {-100, 0}, {100, 100}, 0);
    MakeArea("right", {100, 0}, {100, 100}, 0);
    Wait(0.6f);
    Touches::Press(1, kMiddle - Vec2(100, 0));
    Touches::Press(2, kMiddle + Vec2(100, 0));
    Tick();
    EXPECT_EQ(Touches::All().size(), 2u);
    Touches::Release(1, kMiddle - Vec2(100, 0));
    // This place is outside the right area, which begins 50 to the right of the middle. The drag
    // still goes to it because an area keeps the finger that was pressed on it.
    Touches::Move(2, kMiddle);
    Tick();
    EXPECT_EQ(Take(), Notes({"left press", "right press", "left release", "left tap", "right drag -100 0"}));
    // A released touch stays in the list for the frame that reports its end, and is gone one frame
    // later.
    Tick();
    EXPECT_EQ(Touches::All().size(), 1u);
}

// One finger opens a popup while another one is on a button that the popup covers.
TEST_F(TouchTest, AButtonIsNotTappedIfAPopupOpensWhileTheFingerIsOnIt) {
    const Object* left = MakeArea("left", {-100, 0}, {100, 100}, 0);
    MakeArea("right", {100, 0}, {100, 100}, 0);
    Object* popup = MakeArea("popup", {0, 0}, {480, 854}, 0);
    popup->Add<Panel>()->SetDepth(600);
    popup->SetShown(false);
    // Runs while the releases of one frame are being handled: finger 0 opens the popup before
    // finger 1 has its turn. The right area must still get its release, or it would stay pressed,
    // but no tap.
    left->Get<TouchArea>()->tap.Add([&] { popup->SetShown(true); });
    const std::array places{kMiddle - Vec2(100, 0), kMiddle + Vec2(100, 0)};
    Wait(0.6f);
    for (const int finger : {0, 1}) Touches::Press(finger, places[finger]);
    Tick();
    for (const int finger : {0, 1}) Touches::Release(finger, places[finger]);
    // Drops the two presses, which aren't checked here.
    Take();
    Tick();
    EXPECT_EQ(Take(), Notes({"left release", "left tap", "right release"}));
}

// The reader hasn't seen yet what the first tap has opened.
TEST_F(TouchTest, ADoubleTapDoesNotTouchWhatItsFirstTapHasOpened) {
    Object* button = MakeArea("button", {0, 0}, {300, 300}, 1);
    Object* popup = MakeArea("popup", {0, 0}, {300, 300}, 2);
    popup->SetShown(false);
    bool opensPopup = false;
    // Reads the flag at each tap, so this one handler serves all the cases.
    button->Get<TouchArea>()->tap.Add([&] { popup->SetShown(opensPopup); });
    struct LaterTap {
        float pause;  // seconds before it
        Vec2 place;
    };
    struct Case {
        const char* name;
        bool opensPopup;
        std::vector<LaterTap> later;
        int accepted;  // how many of the later taps count
    };
    // Far enough from the first tap to count as another place, but still on the popup, which
    // reaches 150 to each side.
    constexpr Vec2 kAside = kMiddle + Vec2(100, 0);
    // The time runs from the first tap and a refused tap doesn't extend it: after 0.3 + 0.3
    // seconds the third tap counts, but after 0.2 + 0.1 it doesn't. If nothing has opened, quick
    // taps all count.
    for (const Case& each :
         {Case{"nothing opens", false, {{0.2f, kMiddle}, {0.2f, kMiddle}}, 2},
          {"a popup opens", true, {{0.4f, kMiddle}}, 0},
          {"a third quick tap", true, {{0.2f, kMiddle}, {0.1f, kMiddle}}, 0},
          {"a third tap after half a second", true, {{0.3f, kMiddle}, {0.3f, kMiddle}}, 1},
          {"later", true, {{0.6f, kMiddle}}, 1},
          {"elsewhere", true, {{0.2f, kAside}}, 1},
          {"elsewhere, then in the first place", true, {{0.1f, kAside}, {0.1f, kMiddle}}, 1}}) {
        opensPopup = each.opensPopup;
        Tap(kMiddle);
        // Drops the first tap's own notes, which would otherwise be counted when nothing opens.
        Take();
        for (const auto& [pause, place] : each.later) {
            Wait(pause);
            Tap(place);
        }
        EXPECT_EQ(std::ranges::count(Take(), each.opensPopup ? "popup tap" : "button tap"), each.accepted)
            << each.name;
        popup->SetShown(false);
        // Keeps the first tap of the next case from being taken for a repetition of this one.
        Wait(1);
    }
}

TEST_F(TouchTest, ADoubleTapDoesNotTouchWhatIsBelowAnAreaThatItsFirstPressRemoves) {
    MakeArea("below", {0, 0}, {300, 300}, 1);
    // Moved to 200, the area covers 150 to 250 and no longer lies under the finger.
    const std::function<void(Object&)> changes[] = {[](Object& area) { area.SetPosition(200, 0); },
                                                    [](Object& area) { area.Destroy(); }};
    for (const auto& remove : changes) {
        Object* above = MakeArea("above", {0, 0}, {100, 100}, 2);
        above->Get<TouchArea>()->press.Add([&](const Touch&) { remove(*above); });
        // A movement of 14 is short enough for a tap, so this touch counts as the first half of a
        // double tap even though its area has gone.
        Drag(kMiddle, {14, 0}, 1);  // the finger trembles
        Wait(0.3f);
        Tap(kMiddle);
        EXPECT_EQ(std::ranges::count(Take(), "below tap"), 0);
        Wait(1);
    }
}

// The opposite of the test before: if the first touch had no effect, the reader isn't tapping
// twice by mistake, and the next tap must count at once.
TEST_F(TouchTest, TheNextTapCountsAfterATouchThatDidNothing) {
    MakeArea("below", {0, 0}, {300, 300}, 1);
    const auto nothing = [](Object&) {};
    const auto close = [](Object& above) { above.DestroyNow(); };
    const auto addButton = [](Object& above) { above.Add<Button>(); };
    // The area is 1500 wide, so it still covers the middle after this move, from -350 to 1150.
    const auto moveOn = [](Object& above) { above.SetPosition(400, 0); };
    const auto disable = [](Object& above) { above.Add<Button>()->SetEnabled(false); };
    const auto stopList = [](Object& above) {
        above.Get<TouchArea>()->press.Add([](const Touch& touch) { Touches::ForbidTap(touch.finger); });
    };
    struct Case {
        const char* name;
        std::function<void(Object&)> prepare, changeWhilePressed;
    };
    for (const Case& each : {Case{"on a loading panel", nothing, nothing},
                             {"on a loading panel that closes", nothing, close},
                             {"on a banner that moves on", addButton, moveOn},
                             {"on a disabled button", disable, nothing},
                             {"that stopped a list", stopList, nothing}}) {
        // The reference becomes null when the object is destroyed, which the closing case does
        // before the check below.
        const Ref<Object> above = Object::Create("above", Root());
        above->Add<Panel>()->SetDepth(700);
        above->Add<TouchArea>()->SetSize({1500, 1500});
        each.prepare(*above);
        Touches::Press(0, kMiddle);
        Tick();
        each.changeWhilePressed(*above);
        Touches::Release(0, kMiddle);
        Tick();
        if (above) above->DestroyNow();
        // Follows without a pause, so it would be refused if the touch before it counted as a
        // first tap.
        Tap(kMiddle);
        EXPECT_EQ(std::ranges::count(Take(), "below tap"), 1) << "after a touch " << each.name;
        Wait(1);
    }
}

TEST_F(TouchTest, APressAndReleaseInTheSameFrameAreBothReceived) {
    Touches::Press(0, kMiddle);
    Touches::Release(0, kMiddle);  // within the same frame
    Touches::Press(0, kMiddle);
    std::vector<Touch::Phase> phases;
    Touches::Handlers().Add([&](const Touch& touch) { phases.push_back(touch.phase); });
    // The events were queued before the handler was added and still reach it, one phase after
    // another. The spare frames show that a finger at rest reports nothing more.
    Tick(4);
    using enum Touch::Phase;
    EXPECT_EQ(phases, std::vector({Began, Ended, Began}));
}

TEST_F(TouchTest, APressAfterAMissingReleaseStartsANewTouch) {
    MakeArea("area", {0, 0}, {100, 100}, 0);
    Wait(0.6f);
    Touches::Press(1, kMiddle);
    Tick(2);
    Tap(kMiddle + Vec2(200, 0));  // a tap with another finger
    // Finger 1 was never released. The new press first ends the old touch with a release but no
    // tap, so that presses and releases stay in pairs.
    Touches::Press(1, kMiddle);
    Tick(2);
    Touches::Release(1, kMiddle);
    Tick();
    EXPECT_EQ(Take(), Notes({"area press", "area release", "area press", "area release", "area tap"}));
}

TEST_F(TouchTest, AnInvisibleTouchAreaBlocksTheObjectsBehindIt) {
    MakeArea("scene", {0, 0}, {480, 854}, 9);
    // Has no widget and so nothing to draw; the panel's depth of 700 alone puts it above the
    // scene's 9. It writes no notes because it isn't made by the helper.
    Object* guard = Object::Create("guard", Root());
    guard->Add<Panel>()->SetDepth(700);
    guard->Add<TouchArea>()->SetSize({1500, 1500});
    Tap(kMiddle);
    EXPECT_EQ(Take(), Notes());
    guard->SetShown(false);
    Wait(1);
    Tap(kMiddle);
    EXPECT_EQ(Take().size(), 3u);
}

TEST_F(TouchTest, AButtonCanDestroyItselfInItsTapCallback) {
    Object* object = MakeArea("button", {0, 0}, {100, 50}, 0);
    auto* button = object->Add<Button>();
    button->tap.Add([&] {
        // The name must be read before the object is destroyed below.
        notes_.push_back(Button::Current()->Host().Name());
        // Clearing the list while it is being called must also stop the handlers that haven't run
        // yet.
        button->tap.Clear();
        object->DestroyNow();
    });
    button->tap.Add([&] { ADD_FAILURE() << "called after it was removed"; });
    button->SetEnabled(false);
    Tap(kMiddle);
    // Disabling the button silences only its own tap; the touch area beneath it still reports
    // everything.
    EXPECT_EQ(Take(), Notes({"button press", "button release", "button tap"}));
    button->SetEnabled(true);
    Tap(kMiddle);
    EXPECT_EQ(Take(), Notes({"button press", "button release", "button tap", "button"}));
    EXPECT_EQ(Object::Find("button"), nullptr);
}

// A finger is wider than a small button.
TEST_F(TouchTest, ATapJustOutsideASmallButtonStillReachesTheButton) {
    const auto nameAt = [](Vec2 place) {
        const TouchArea* area = Touches::FindArea(kMiddle + place);
        return area ? area->Host().Name() : "";
    };
    MakeArea("sheet", {0, 0}, {480, 600}, 0);
    MakeArea("row", {0, 0}, {400, 100}, 1)->Add<Button>();
    MakeArea("more", {100, 0}, {40, 20}, 2)->Add<Button>();
    MakeArea("other row", {0, 100}, {400, 100}, 1)->Add<Button>();
    MakeArea("close", {0, -200}, {20, 20}, 1)->Add<Button>();
    // The button ends 10 above its centre, so 28 is 18 past its edge and within reach, while 31 is
    // 21 past it and falls to the row.
    EXPECT_EQ(nameAt({100, 28}), "more");
    EXPECT_EQ(nameAt({100, 31}), "row") << "a button ignores taps more than a fingertip away";
    // 18 past the edge both sideways and upwards. That is about 25 diagonally, so the reach
    // applies to each axis and not to the straight distance.
    EXPECT_EQ(nameAt({28, -172}), "close") << "the nearer of two buttons gets the tap";

    MakeArea("next", {100, 25}, {40, 20}, 2)->Add<Button>();
    // 2 above the edge of "more" at 10, and 3 below the edge of "next" at 15. At 16 the place is
    // inside "next", which then wins outright.
    EXPECT_EQ(nameAt({100, 12}), "more") << "the nearer of two small buttons gets the tap";
    EXPECT_EQ(nameAt({100, 16}), "next") << "the button drawn at this place gets the tap";
    // Only 17 above "next", but already on the other row, which begins at 50.
    EXPECT_EQ(nameAt({100, 52}), "other row") << "a button on another row doesn't get the tap";

    MakeArea("bar", {0, -200}, {480, 40}, 9);
    // 15 above the close button, which would be within reach if the bar didn't lie over it. The
    // bar has no button and so gets nothing beyond its own edge at -180.
    EXPECT_EQ(nameAt({0, -175}), "sheet") << "a covered button doesn't get the tap";
}

TEST_F(TouchTest, AButtonIsTappedEvenIfItsPressHandlerThrows) {
    Object* object = MakeArea("button", {0, 0}, {100, 50}, 0);
    // The exception must end only this handler. It is logged as a warning, and the release and the
    // tap still follow.
    object->Get<TouchArea>()->press.Add([](const Touch&) { throw std::runtime_error("no such story"); });
    Tap(kMiddle);
    EXPECT_EQ(TakeWarnings(), Notes({"touch: std::runtime_error: no such story"}));
    EXPECT_EQ(Take(), Notes({"button press", "button release", "button tap"}));
}

}  // namespace
