// For tests with a screen: widgets are drawn in memory and can be touched.
//
//     class PopupTest : public Screen {};
//     TEST_F(PopupTest, ClosesItself) {
//         Layout::Load("Popup/MessagePopup")->Instantiate(Root());
//         Tap("Buttons/CenterButton");
//         Wait(1.5f);
//         EXPECT_EQ(Popup("MessagePopup"), nullptr);
//     }
//
// If the environment variable PICTURES names a folder, each test saves pictures there, before each tap on
// an object and at its end: PopupTest.ClosesItself-1.png.
#pragma once

#include "platform/ui/ui.h"
#include "platform/window.h"
#include "tests/support/run.h"

class Screen : public virtual Run {
protected:
    explicit Screen(PixelSize size = {480, 854});
    void TearDown() override;

    // The UI root with its camera, created by the first call. One unit is one pixel.
    static Object* Root();

    // Positions are in pixels from the lower left corner. Taps and drags take a few frames.
    static Vec2 PlaceOf(const Object& object);  // the middle of its touch area or widget
    static void Tap(Vec2 place);                // immediately, even if the app ignores this tap
    static void Drag(Vec2 from, Vec2 way, int frames = 5);
    // Waits until the object exists, has stopped moving and accepts taps, then taps it. The server's reply to
    // an earlier call may arrive in the meantime. To test a tap before that reply, delay the reply.
    static void Tap(const Object& object);
    static void Tap(std::string_view nameOrPath);
    static void TapIn(std::string_view popup, std::string_view path);

    static void Type(const std::string& text);
    static void Type(const Object& field, const std::string& text);  // replaces the field's text

    // A popup, or any other object made from the layout with this name. Null if there is none.
    static Object* Popup(std::string_view name) { return Object::Find(fmt::format("{}(Clone)", name)); }

    // Finds texts that have completely faded in. Sees accepts a longer text that contains the words, TapText
    // doesn't.
    static bool Sees(std::string_view words, float seconds = 20);  // waits for the words
    static void TapText(std::string_view caption);
    // Taps the text half a second after it has appeared. Returns whether the text stays.
    static bool IgnoresEarlyTap(std::string_view caption);

    static Image Picture() { return Window::TakeScreenshot(); }
};

// Whether two pictures look the same: the mean difference of their pixels, from 0 to 255, must be below the
// limit.
testing::AssertionResult LooksLike(const Image& picture, const Image& expected, float limit = 1);
