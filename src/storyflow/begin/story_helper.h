// Selects the reading screen for a story. Screens don't call it: StoryFlow::Begin and the scene that loads
// the script do.
#pragma once

namespace StoryHelper {

// Stores in the session that the story is a chat or a comic, if it is one. `chapterStoryType`: the chapter's
// type if the story mixes several types, or else 0.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper
