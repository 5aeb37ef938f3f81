// Into a chapter of a story, from the popups that tell of it.
#pragma once

#include "shared/story/story_action.h"
#include "storydetail/story_detail_dao.h"

class Component;

namespace StoryDetail {

// Of the story that `detail` tells of. `route`: from where, for the event log.
void StartStory(Component& screen, const StoryDetailDao& detail, const StoryTap::Start& start,
                const std::string& route);
// Asks whether a story whose chapters open over time shall begin anew, and has the server forget the wait.
// False: the reader would rather not.
Task<bool> AskToRestart(int gstoryId, int chapterId = 0);

}  // namespace StoryDetail
