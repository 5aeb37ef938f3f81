// From a panel into a story.
#pragma once

#include "doors/storyflow.h"
#include "shell/calls/event_log_config.h"

// Into the scenario or, without one, where the server has the reader go on.
inline void ReadOn(int gstoryId, int scenarioId = 0, std::optional<int> chapterStoryType = {}) {
    StoryFlow::Begin({.gstoryId = gstoryId,
                      .scenarioId = scenarioId,
                      .chapterStoryType = chapterStoryType,
                      .route = EventLogConfig::ROUTE_STORY_END_POPUP});
}
