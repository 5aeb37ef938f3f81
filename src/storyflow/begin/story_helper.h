// Selects the reading screen for a story. Only StoryFlow::Begin calls it.
#pragma once

namespace StoryHelper {

// `chapterStoryType` is for stories that mix several types; otherwise 0.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper
