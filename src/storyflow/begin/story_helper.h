// Selects the reading screen for a story. Screens don't call it: StoryFlow::Begin and the scene that loads
// the script do.
#pragma once

namespace StoryHelper {

// `chapterStoryType` is for stories that mix several types; otherwise 0.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper
