// Selects the reading screen for a story. Screens don't call this, but StoryFlow::Begin.
#pragma once

namespace StoryHelper {

// `chapterStoryType` is for stories that mix several types; otherwise 0.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper
