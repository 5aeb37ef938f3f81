#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "shell/scenes/common_scene_manager.h"
#include "tests/support/screen.h"

namespace {

class SceneSwitch : public Screen {};

}  // namespace

TEST_F(SceneSwitch, PassesThroughTheConnectScene) {
    Scenes::Load("TopScene");
    Tick();
    Object::Find("UIRoot")->Get<UIRoot>()->Start(CommonSceneManager::LoadScene(SceneName::TopScene));
    Tick(2);
    EXPECT_EQ(Scenes::Active(), "SceneConnectScene");
    Wait(0.4f);
    Look("connect");
    Wait(0.2f);
    EXPECT_EQ(Scenes::Active(), "TopScene");
    EXPECT_EQ(SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene), SceneName::TopScene);
}
