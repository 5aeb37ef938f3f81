/*
 * Loads scenes from the test assets, draws them in memory and checks the pictures by the share of
 * an area that has an expected colour. Load runs one frame after loading, and Share then reads the
 * pixels of a picture, two per unit in each direction. Taps on the popup's button are counted by a
 * component that the scene itself attaches.
 */
#include "platform/files/assets.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

class MessageProbe : public Component {
public:
    int taps = 0;
    void OnTapYes() { ++taps; }
};
// Registers the component and its method by name, since the test finds the probe on the loaded
// popup without ever adding it.
const auto type = ComponentType<MessageProbe>("MessageProbe").Method("OnTapYes", &MessageProbe::OnTapYes);

class SceneTest : public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/platform/assets"); }
    SceneTest() : Screen({960, 1708}) {}

    static void Load(const char* name) {
        Scenes::Load(name);
        Tick();
    }
    // The share of an area that has about this colour. `box` is in units from the upper left corner.
    static float Share(const Image& picture, const Rect& box, const Color& color) {
        int count = 0;
        for (int y = static_cast<int>(box.y * 2); y < static_cast<int>((box.y + box.height) * 2); ++y) {
            for (int x = static_cast<int>(box.x * 2); x < static_cast<int>((box.x + box.width) * 2); ++x) {
                const Color seen = picture.At(x, y);
                // The sum of the three channel differences is compared first, and the result adds
                // 1 or 0 to the count.
                count += std::abs(seen.red - color.red) + std::abs(seen.green - color.green) +
                             std::abs(seen.blue - color.blue) <
                         0.1f;
            }
        }
        // A unit covers 2 x 2 pixels: a box of 170 x 56 units has 9520 * 4 = 38080 pixels.
        return static_cast<float>(count) / (box.width * box.height * 4);
    }
};

TEST_F(SceneTest, AMessagePopupSlidesInAndItsButtonCanBeTapped) {
    Load("Message");
    const auto* probe = Object::Find("Popup")->Get<MessageProbe>();
    Wait(0.1f);
    const Image moving = Picture();
    Wait(0.3f);
    const Image resting = Picture();
    const Color navy = *Color::Parse("0e1438"), rose = *Color::Parse("ce5396");
    const Rect text{75, 366, 330, 66}, yes{64, 456, 170, 56};
    EXPECT_EQ(Share(moving, text, rose), 0);
    EXPECT_GT(Share(resting, text, navy), 0.05f);
    EXPECT_GT(Share(resting, text, rose), 0.005f);
    EXPECT_GT(Share(resting, yes, rose), 0.8f);

    Tap("Yes");
    EXPECT_EQ(probe->taps, 1);
    EXPECT_TRUE(LooksLike(Picture(), resting, 0.01f));  // the button looks normal again
    // Shows that the comparison above can tell a moving popup from a resting one.
    EXPECT_FALSE(LooksLike(Picture(), moving));
    Touches::Press(0, PlaceOf(*Object::Find("Yes")));
    Tick();
    EXPECT_GT(Share(Picture(), yes, *Color::Parse("a93a7a")), 0.75f);
}

TEST_F(SceneTest, AllStandardWidgetsAreDrawn) {
    Window::OpenInMemory({1920, 2260});
    Load("Kit");
    // Each button gets its own finger, 0 and 1, so both are still held down when the picture is
    // taken.
    for (int finger = 0; const char* name : {"MainPressed", "SecondPressed"}) {
        const Object& button = *Object::Find(name);
        button.Get<Button>()->tap.Add([] {});
        Touches::Press(finger++, PlaceOf(button));
    }
    Tick();
    EXPECT_GT(Share(Picture(), {32, 380, 132, 48}, *Color::Parse("ce5396")), 0.8f);
}

}  // namespace
