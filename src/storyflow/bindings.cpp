#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "storyflow/storyflow.h"

namespace {
const AtStart bindings([] { upperFloors->SetSpecialStorySession = StoryHelper::SetSpecialStorySession; });
}
