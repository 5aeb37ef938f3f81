/*
 * Plays the part of a reader: it touches and types, and looks at what the app then shows in a
 * window in memory. Touches and keys only take effect as frames run, so each action is followed by
 * Tick, with press and release in different frames. Taps on a name, a caption or a popup's child
 * all lead to the tap on an object, which waits for the object and leaves a picture before it
 * touches the place.
 */
#include "tests/support/screen.h"

#include <cstdlib>

#include "platform/draw/display.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/on_screen.h"

namespace {

void LeavePicture() {
    const char* folder = std::getenv("PICTURES");
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    if (!folder || !test) return;
    // Kept for the whole process, so the numbers go on if a test runs again.
    static std::map<std::string, int> left;
    std::string name = fmt::format("{}.{}", test->test_suite_name(), test->name());
    // Names of parameterised tests contain slashes, which would be taken for folders:
    // Sizes/PopupTest.Opens/0 becomes Sizes-PopupTest.Opens-0.
    std::ranges::replace(name, '/', '-');
    const int number = ++left[name];
    Window::TakeScreenshot().SavePng(std::filesystem::path(folder) / fmt::format("{}-{}.png", name, number));
}

}  // namespace

Screen::Screen(PixelSize size) {
    Display::SetSafeArea(std::nullopt);
    Window::OpenInMemory(size);
}

void Screen::TearDown() { LeavePicture(); }

Object* Screen::Root() {
    if (Object* root = Object::Find("UIRoot")) return root;
    Object* root = Object::Create("UIRoot");
    root->Add<UIRoot>();
    Object::Create("MainCamera", root)->Add<Camera>();
    return root;
}

Vec2 Screen::PlaceOf(const Object& object) {
    const auto place = OnScreen::PlaceOf(object);
    // The test fails here but runs on, with the lower left corner as the place.
    EXPECT_TRUE(place) << "no camera shows " << object.Name();
    return place.value_or(Vec2(0));
}

void Screen::Tap(Vec2 place) {
    Touches::Press(0, place);
    Tick();
    Touches::Release(0, place);
    Tick();
}

void Screen::Tap(const Object& object) {
    constexpr float kLongest = 2.5f;  // seconds; some objects never stop moving
    const Ref<const Object> wanted(&object);
    // NAN equals nothing, not even itself, so the first check can't take the object for still. Two
    // checks with a wait between them must find the same place.
    Vec2 place(NAN);
    const auto isDue = [&] {
        const Vec2 before = place;
        if (wanted) place = PlaceOf(*wanted);  // if it was destroyed, a new object may be in its place
        const bool isCovered = wanted && OnScreen::IsCovered(*wanted);  // by a popup that opens or closes
        return place == before && !isCovered && Touches::AcceptsTap(Touches::FindArea(place), place);
    };
    // When the time is up, the tap goes to the last known place anyway.
    for (float waited = 0; waited < kLongest && !isDue(); waited += Frames::kTickSeconds)
        Wait(Frames::kTickSeconds);
    LeavePicture();
    Tap(place);
}

void Screen::Tap(std::string_view nameOrPath) {
    const auto find = [=] { return Object::Find(nameOrPath); };
    // Returns from this function on failure, so the null result isn't dereferenced below.
    ASSERT_TRUE(WaitUntil(find)) << "there is no " << nameOrPath;
    Tap(*find());
}

// Doesn't wait for the popup or its child. Both must exist already.
void Screen::TapIn(std::string_view popup, std::string_view path) { Tap(*Popup(popup)->Child(path)); }

bool Screen::Sees(std::string_view words, float seconds) {
    const auto hasWords = [words](std::string_view text) { return text.find(words) != text.npos; };
    return WaitUntil([&] { return OnScreen::FindLabel(hasWords) != nullptr; }, seconds);
}

void Screen::TapText(std::string_view caption) {
    const Label* label = nullptr;
    // A button with a TapDelay accepts taps a second after it has faded in.
    ASSERT_TRUE(WaitUntil([&] {
        // The last check leaves its label here. No frame runs before the tap below uses it.
        label = OnScreen::FindLabel([caption](std::string_view text) { return text == caption; });
        return label && OnScreen::FindTapArea(label->Host());
    })) << "the text '"
        << caption << "' isn't on the screen or can't be tapped";
    Tap(label->Host());
}

bool Screen::IgnoresEarlyTap(std::string_view caption) {
    const auto find = [caption] {
        return OnScreen::FindLabel([caption](std::string_view text) { return text == caption; });
    };
    // A text that never appears also gives false.
    if (!WaitUntil(find)) return false;
    Wait(0.5f);
    // Taps the place, because the tap on an object would wait until the text accepts taps.
    Tap(PlaceOf(find()->Host()));
    Wait(0.5f);
    return find() != nullptr;
}

void Screen::Type(const std::string& text) {
    Keyboard::Type(text);
    Tick(2);
}

void Screen::Type(const Object& field, const std::string& text) {
    field.Get<InputField>()->SetText("");
    Tap(field);
    Type(text);
}

void Screen::Drag(Vec2 from, Vec2 way, int frames) {
    Touches::Press(0, from);
    Tick();
    for (int i = 1; i <= frames; ++i) {
        // With a way of 100 pixels and 5 frames, the touch moves to 20, 40, 60, 80 and 100.
        Touches::Move(0, from + way * (static_cast<float>(i) / static_cast<float>(frames)));
        Tick();
    }
    Touches::Release(0, from + way);
    Tick();
}

testing::AssertionResult LooksLike(const Image& picture, const Image& expected, float limit) {
    // The loop below uses one index for both pictures, so their sizes must agree.
    if (picture.width != expected.width || picture.height != expected.height) {
        return testing::AssertionFailure() << "its size is " << picture.width << " x " << picture.height;
    }
    double sum = 0;
    for (std::size_t i = 0; i < picture.pixels.size(); ++i) {
        // Each pixel packs four channels of 8 bits, compared one by one.
        for (int shift = 0; shift < 32; shift += 8) {
            sum += std::abs(static_cast<int>(picture.pixels[i] >> shift & 0xff) -
                            static_cast<int>(expected.pixels[i] >> shift & 0xff));
        }
    }
    // If one channel of one pixel differs by 16 in a picture of two pixels, the mean is 16 / 4 / 2
    // = 2, which is over the default limit.
    const double mean = sum / 4 / static_cast<double>(picture.pixels.size());
    if (mean < limit) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "the mean difference is " << mean;
}
