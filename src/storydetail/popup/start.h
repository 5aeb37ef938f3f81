// Starts chapters from a story's popups.
#pragma once

#include "shared/story/story_action.h"
#include "storydetail/story_detail_dao.h"

class Component;

namespace StoryDetail {

// Starts a chapter of the story in `detail`. `route` is logged: it tells from which screen or list the reader
// came.
void StartStory(Component& screen, const StoryDetailDao& detail, const StoryTap::Start& start,
                const std::string& route);
// Asks whether to restart a story whose chapters open over time, and cancels its waiting time on the server.
// Returns false if the reader declines.
Task<bool> AskToRestart(int gstoryId, int chapterId = 0);

}  // namespace StoryDetail
