/*
 * Checks how the app fills and uses screens that don't have its own shape of 480 by 854 units.
 * WindowMargin covers the unused edges with masks and follows a resize, and TcWebViewUtility turns
 * sizes in these units into pixel margins for a web view.
 */
#include "platform/draw/display.h"
#include "platform/files/assets.h"
#include "platform/scene/scenes.h"
#include "shell/scenes/window_margin.h"
#include "shell/widgets/tc_web_view_utility.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

namespace {

using Tacet::TcWebViewUtility::Margins;

class MarginsTest : public DataRun, public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/shell/assets"); }
    static WindowMargin& Enter(const char* scene) {
        Scenes::Load(scene);
        Tick();
        WindowMargin* margin = WindowMargin::Create();
        EXPECT_EQ(WindowMargin::Create(), margin) << "a scene must have only one";
        Tick();
        return *margin;
    }
};

TEST_F(MarginsTest, FillTheUnusedEdgesOfTheScreen) {
    Window::OpenInMemory({1080, 2340});
    EXPECT_FALSE(Enter("HomeScene").maskTop->IsEnabledAndShown()) << "the header and footer fill this screen";
    const WindowMargin& story = Enter("PlayScene");
    ASSERT_TRUE(story.maskTop->IsEnabledAndShown());
    EXPECT_FALSE(story.maskLeft->IsEnabledAndShown());
    // At 1080 / 480 = 2.25 pixels per unit the screen is 1040 units high, which leaves (1040 -
    // 854) / 2 = 93 at each end. The mask is twice as high and centred on the screen edge at 520,
    // so its inner half fills the gap.
    EXPECT_EQ(story.maskTop->Size(), Vec2(522, 186));
    EXPECT_EQ(story.maskTop->Host().Position().y, 520);
    EXPECT_EQ(story.maskBottom->Host().Position().y, -520);
    EXPECT_EQ(story.maskTop->Get<Sprite>()->PictureName(), "Common/header_footer_bg_4");

    Window::OpenInMemory({1708, 1708});  // the window is resized
    Tick();
    ASSERT_TRUE(story.maskLeft->IsEnabledAndShown());
    EXPECT_FALSE(story.maskTop->IsEnabledAndShown());
    EXPECT_EQ(story.maskLeft->Size(), Vec2(374, 854));
    EXPECT_EQ(story.maskLeft->Host().Position().x, -427);
    Object::Create("Wide", Object::Find("UIRoot"))->Add<TouchArea>()->SetSize({3000, 3000});
    EXPECT_EQ(Touches::FindArea({20, 854}), story.maskLeft->Get<TouchArea>())
        << "covered objects must not be touched";
}

TEST_F(MarginsTest, AWebViewScalesWithTheScreen) {
    const auto place = [](PixelSize screen, float alignTop) {
        Window::OpenInMemory(screen);
        return Tacet::TcWebViewUtility::MarginsForSize(9, 16, 634, 400, alignTop);
    };
    EXPECT_EQ(place({1080, 1920}, 0), (Margins{90, 247, 90, 247}));
    EXPECT_EQ(place({1080, 2400}, 0), (Margins{90, 487, 90, 487}));
    // The last argument moves the view up: 85.4 units are 85.4 * 1080 / 854 = 108 pixels, which
    // turns equal margins of 139 into 31 and 247.
    EXPECT_EQ(place({1920, 1080}, 85.4f), (Margins{706, 31, 706, 247}));
    Window::OpenInMemory({1080, 2400});
    // The shares refer to a centred area of 1080 by 1920, with 240 pixels free above and below.
    // The top is 240 + 0.25 * 1920 = 720, the bottom 240 + 0.1 * 1920 = 432, and each side 0.05 *
    // 1080 = 54.
    EXPECT_EQ(Tacet::TcWebViewUtility::MarginsForShares(9, 16, 0.25f, 0.1f, 0.05f),
              (Margins{54, 720, 54, 432}));
}

}  // namespace
