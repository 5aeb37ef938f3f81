#include "app/start.h"

#include "platform/scene/scenes.h"
#include "shell/resident/upper_floors.h"
#include "storyflow/storyflow.h"

void App::Start() {
    upperFloors->SetSpecialStorySession = StoryHelper::SetSpecialStorySession;
    Scenes::Load("TopScene");
}
