// A test that has a screen: widgets are drawn into memory, and fingers touch them.
//
//     class PopupTest : public Screen {};
//     TEST_F(PopupTest, ClosesItself) {
//         Layout::Load("Popup/MessagePopup")->Instantiate(Root());
//         Tap("Buttons/CenterButton");
//         Wait(1.5f);
//         EXPECT_EQ(Popup("MessagePopup"), nullptr);
//     }
//
// For the developer's eyes, each test leaves in the folder $PICTURES what was to be seen before each of its
// taps, and at its end: PopupTest.ClosesItself-1.png.
#pragma once

#include "platform/ui/ui.h"
#include "platform/window.h"
#include "tests/support/run.h"

class Screen : public virtual Run {
protected:
    explicit Screen(PixelSize size = {480, 854});
    void TearDown() override;

    // A UI root with a camera for the layer "UI", made when first asked for. One unit is one
    // pixel.
    static Object* Root();

    // Places are in pixels from the lower left corner. Each call lasts a few frames.
    static Vec2 PlaceOf(const Object& object);  // the middle of its touch area or widget
    static void Tap(Vec2 place);                // at once, whether that counts or not
    static void Drag(Vec2 from, Vec2 way, int frames = 5);
    // As soon as it is there, stands still, and a reader could mean it. Replies arrive meanwhile: one that is
    // to come after the tap needs a delay, of two seconds for what has just opened.
    static void Tap(const Object& object);
    static void Tap(std::string_view nameOrPath);
    static void TapIn(std::string_view popup, std::string_view path);

    static void Type(const std::string& text);
    static void Type(const Object& field, const std::string& text);  // in place of what stands there

    // Or anything else that a layout's file is named after. Null where it isn't open.
    static Object* Popup(std::string_view name) { return Object::Find(fmt::format("{}(Clone)", name)); }

    // As a reader finds their way: by what stands on the screen, fully faded in.
    static bool Sees(std::string_view words, float seconds = 20);  // waits for them
    static void TapText(std::string_view caption);

    static Image Picture() { return Window::Picture(); }
};

// Whether two pictures look the same: the mean difference of their pixels, 0 to 255, stays below the limit.
testing::AssertionResult LooksLike(const Image& picture, const Image& expected, float limit = 1);
