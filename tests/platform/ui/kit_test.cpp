/*
 * Loads the scene Kit on a large screen, holds two buttons down with two fingers at once and
 * passes the drawn result to Look under the name "kit".
 */
#include "platform/files/assets.h"
#include "platform/scene/scenes.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

class Kit : public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/platform/assets"); }
    Kit() : Screen({1920, 2260}) {}
};

TEST_F(Kit, IsDrawn) {
    Scenes::Load("Kit");
    Tick(2);
    Touches::Press(0, PlaceOf(*Object::Find("MainPressed")));
    Touches::Press(1, PlaceOf(*Object::Find("SecondPressed")));
    Tick();
    Look("kit");
}

}  // namespace
