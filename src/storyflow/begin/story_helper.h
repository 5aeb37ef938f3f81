// What the session holds of a story that begins. Screens say it all at once, with StoryFlow::Begin.
#pragma once

namespace StoryHelper {

// What to read: a scenario or, where that is 0, the story from where the server knows the reader to be.
void SetContinueSession(int gstoryId, int scenarioId);

// Which reader it wants: by the story's type, and by the chapter's own (0: none) where a story mixes them.
void SetSpecialStorySession(int storyType, int chapterStoryType);

}  // namespace StoryHelper
