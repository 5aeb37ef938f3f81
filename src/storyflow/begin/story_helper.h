// Which reader a story wants. Screens say all of a story that begins at once, with StoryFlow::Begin.
#pragma once

namespace StoryHelper {

// By the story's type, and by the chapter's own (0: none) where a story mixes them.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper
