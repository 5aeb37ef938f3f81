/*
 * Checks how the stage's base size is fitted to screens of other shapes, as the background
 * rectangle in stage units and the camera's viewport in fractions of the screen. One
 * DisplayManager goes through all cases, so each Adjust must fully replace the result of the
 * previous one. The last case stays in force for the resize at the end.
 */
#include "story/engine/stage/display_manager.h"

#include "platform/draw/display.h"
#include "story/engine/site/config.h"
#include "tests/support/screen.h"

namespace ScriptEngine {
namespace {

class DisplayManagerTest : public Screen {};

void ExpectNear(const Rect& rect, const Rect& expected, float error) {
    EXPECT_NEAR(rect.x, expected.x, error);
    EXPECT_NEAR(rect.y, expected.y, error);
    EXPECT_NEAR(rect.width, expected.width, error);
    EXPECT_NEAR(rect.height, expected.height, error);
}

TEST_F(DisplayManagerTest, FitsTheStageToTheScreen) {
    struct Case {
        const char* name;
        PixelSize screen;
        Vec2 base;
        DisplayFitCode fit;
        Rect background, camera;
    };
    // By width, 2340 / 800 = 2.925 pixels per unit make the stage 1316.25 pixels high, which is
    // 1.21875 of 1080; half of the excess lies below the screen, hence y = -0.109375. By height,
    // 1920 / 854 leaves 480.375 units of width for 480, hence the margin of 0.1875. Without
    // fitting, the width grows to 450 * 2340 / 1080 = 975.
    const Case cases[]{
        {"a long phone crops it",
         {2340, 1080},
         {800, 450},
         DisplayFitCode::WIDTH,
         {0, 0, 800, 450},
         {0, -0.109375f, 1, 1.21875f}},
        {"a tablet frames it",
         {1600, 1200},
         {800, 450},
         DisplayFitCode::WIDTH,
         {0, 0, 800, 450},
         {0, 0.125f, 1, 0.75f}},
        {"by height",
         {1080, 1920},
         {480, 854},
         DisplayFitCode::HEIGHT,
         {0.1875f, 0, 480, 854},
         {0.00039f, 0, 0.99922f, 1}},
        {"all of it", {2340, 1080}, {800, 450}, DisplayFitCode::NONE, {0, 0, 975, 450}, {0, 0, 1, 1}},
    };
    Object* root = Object::Create("root");
    auto* camera = Object::Create("camera", root)->Add<Camera>();
    auto* display = root->Add<DisplayManager>();
    display->Root = root->Add<UIRoot>();
    display->Root->SetFit(Fit::Height);
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        Display::SetSize(each.screen);
        display->Root->SetDesignSize(each.base);
        Site::DisplayConfig::Instance().BasicSize = {0, 0, each.base.x, each.base.y};
        Config config;
        config.DisplayFit = each.fit;
        display->Adjust(config, {camera});
        ExpectNear(display->BackgroundRect, each.background, 0.01f);
        ExpectNear(camera->Viewport(), each.camera, 0.0001f);
    }
    Display::SetSize({1600, 1200});  // the window is resized
    // Adjust is not called again: a tick must be enough to notice the new size. 450 * 1600 / 1200
    // gives a width of 600.
    Tick();
    ExpectNear(camera->Viewport(), {0, 0, 1, 1}, 0.0001f);
    ExpectNear(display->BackgroundRect, {0, 0, 600, 450}, 0.01f);
}

}  // namespace
}  // namespace ScriptEngine
