/*
 * Hands the web page screens their two ways to begin a story.
 */
#include "platform/at_start.h"
#include "shell/web/page_screens.h"
#include "storyflow/begin/page_stories.h"

namespace {
const AtStart bindings([] {
    pageScreens->Story = PageStories::Begin;
    pageScreens->ChatStory = PageStories::BeginChat;
});
}
