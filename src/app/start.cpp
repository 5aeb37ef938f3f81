#include "app/start.h"

#include "home/screen/data/home_common_dao.h"
#include "platform/scene/scenes.h"
#include "shell/resident/upper_floors.h"
#include "storyflow/storyflow.h"

void App::Start() {
    upperFloors->ReconnectHome = HomeCommonDao::ReConnect;
    upperFloors->SetSpecialStorySession = StoryHelper::SetSpecialStorySession;
    Scenes::Load("TopScene");
}
