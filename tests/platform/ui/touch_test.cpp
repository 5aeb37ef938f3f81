#include "tests/support/screen.h"

namespace {

class TouchTest : public Screen {
protected:
    std::vector<std::string> notes_;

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
    std::vector<std::string> Take() { return std::exchange(notes_, {}); }
};

using Notes = std::vector<std::string>;
constexpr Vec2 kMiddle(240, 427);

TEST_F(TouchTest, OnlyTheTopmostTouchAreaReceivesATouch) {
    Object* low = MakeArea("low", {0, 0}, {200, 200}, 1);
    Object* high = MakeArea("high", {50, 0}, {100, 100}, 2);
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"high press", "high release", "high tap"}));
    Tap(kMiddle - Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"low press", "low release", "low tap"}));

    low->Add<Panel>()->SetDepth(5);  // the panel's depth counts before the widget's
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"low press", "low release", "low tap"}));

    low->Get<Widget>()->SetAlpha(0);
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes({"high press", "high release", "high tap"}));

    high->Get<TouchArea>()->SetEnabled(false);
    Tap(kMiddle + Vec2(50, 0));
    EXPECT_EQ(Take(), Notes());
}

TEST_F(TouchTest, ADragIsNotATap) {
    MakeArea("area", {0, 0}, {100, 100}, 0);
    Wait(0.6f);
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
    Touches::Move(2, kMiddle);
    Tick();
    EXPECT_EQ(Take(), Notes({"left press", "right press", "left release", "left tap", "right drag -100 0"}));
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
    left->Get<TouchArea>()->tap.Add([&] { popup->SetShown(true); });
    const std::array places{kMiddle - Vec2(100, 0), kMiddle + Vec2(100, 0)};
    Wait(0.6f);
    for (const int finger : {0, 1}) Touches::Press(finger, places[finger]);
    Tick();
    for (const int finger : {0, 1}) Touches::Release(finger, places[finger]);
    Take();
    Tick();
    EXPECT_EQ(Take(), Notes({"left release", "left tap", "right release"}));
}

TEST_F(TouchTest, ADoubleTapEndsWhenAScreenOpens) {
    MakeArea("area", {0, 0}, {300, 300}, 1);
    const auto countTaps = [this] { return std::ranges::count(Take(), "area tap"); };
    struct Case {
        const char* name;
        bool opensScreen;
        float pause;  // seconds between the two taps
        Vec2 second;
        int taps;
    };
    for (const Case& each : {Case{"a double tap", false, 0.5f, kMiddle, 2},
                             {"a screen opens", true, 0.5f, kMiddle, 1},
                             {"later", true, 0.8f, kMiddle, 2},
                             {"elsewhere", true, 0.5f, kMiddle + Vec2(100, 0), 2}}) {
        Tap(kMiddle);
        if (each.opensScreen) Touches::NoteScreenChange();
        Wait(each.pause);
        Tap(each.second);
        EXPECT_EQ(countTaps(), each.taps) << each.name;
        Wait(1);
    }
    Tap(kMiddle);
    Touches::NoteScreenChange();
    for (int i = 0; i < 2; ++i) {
        Wait(0.2f);
        Tap(kMiddle);
    }
    EXPECT_EQ(countTaps(), 1) << "a third quick tap is ignored, too";
}

TEST_F(TouchTest, APressAndReleaseInTheSameFrameAreBothReceived) {
    Touches::Press(0, kMiddle);
    Touches::Release(0, kMiddle);  // within the same frame
    Touches::Press(0, kMiddle);
    std::vector<Touch::Phase> phases;
    Touches::Handlers().Add([&](const Touch& touch) { phases.push_back(touch.phase); });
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
    Touches::Press(1, kMiddle);
    Tick(2);
    Touches::Release(1, kMiddle);
    Tick();
    EXPECT_EQ(Take(), Notes({"area press", "area release", "area press", "area release", "area tap"}));
}

TEST_F(TouchTest, AnInvisibleTouchAreaBlocksTheObjectsBehindIt) {
    MakeArea("scene", {0, 0}, {480, 854}, 9);
    Object* guard = Object::Create("guard", Root());
    guard->Add<Panel>()->SetDepth(700);
    guard->Add<TouchArea>()->SetSize({1500, 1500});
    Tap(kMiddle);
    EXPECT_EQ(Take(), Notes());
    guard->SetShown(false);
    Tap(kMiddle);
    EXPECT_EQ(Take().size(), 3u);
}

TEST_F(TouchTest, AButtonCanDestroyItselfInItsTapCallback) {
    Object* object = MakeArea("button", {0, 0}, {100, 50}, 0);
    auto* button = object->Add<Button>();
    button->tap.Add([&] {
        notes_.push_back(Button::Current()->Host().Name());
        button->tap.Clear();
        object->DestroyNow();
    });
    button->tap.Add([&] { ADD_FAILURE() << "called after it was removed"; });
    button->SetEnabled(false);
    Tap(kMiddle);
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
    EXPECT_EQ(nameAt({100, 28}), "more");
    EXPECT_EQ(nameAt({100, 31}), "row") << "a button ignores taps more than a fingertip away";
    EXPECT_EQ(nameAt({28, -172}), "close") << "the nearer of two buttons gets the tap";

    MakeArea("next", {100, 25}, {40, 20}, 2)->Add<Button>();
    EXPECT_EQ(nameAt({100, 12}), "more") << "the nearer of two small buttons gets the tap";
    EXPECT_EQ(nameAt({100, 16}), "next") << "the button drawn at this place gets the tap";
    EXPECT_EQ(nameAt({100, 52}), "other row") << "a button on another row doesn't get the tap";

    MakeArea("bar", {0, -200}, {480, 40}, 9);
    EXPECT_EQ(nameAt({0, -175}), "sheet") << "a covered button doesn't get the tap";
}

TEST_F(TouchTest, AButtonIsTappedEvenIfItsPressHandlerThrows) {
    Object* object = MakeArea("button", {0, 0}, {100, 50}, 0);
    object->Get<TouchArea>()->press.Add([](const Touch&) { throw std::runtime_error("no such story"); });
    Tap(kMiddle);
    EXPECT_EQ(TakeWarnings(), Notes({"touch: std::runtime_error: no such story"}));
    EXPECT_EQ(Take(), Notes({"button press", "button release", "button tap"}));
}

}  // namespace
