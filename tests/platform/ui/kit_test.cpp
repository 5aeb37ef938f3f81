#include "platform/scene/scenes.h"
#include "tests/support/screen.h"

namespace {

class Kit : public Screen {
protected:
    Kit() : Screen({1920, 2260}) {}
};

TEST_F(Kit, IsDrawn) {
    Scenes::Load("Kit");
    Tick(2);
    Look("kit");
}

}  // namespace
