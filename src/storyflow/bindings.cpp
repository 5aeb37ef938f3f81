#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "shell/web/page_screens.h"
#include "storyflow/begin/page_stories.h"
#include "storyflow/storyflow.h"

namespace {
const AtStart bindings([] {
    upperFloors->GoOnWithLastStory = ShortCutStoryHelper::GoOn;
    pageScreens->Story = PageStories::Begin;
    pageScreens->ChatStory = PageStories::BeginChat;
});
}
