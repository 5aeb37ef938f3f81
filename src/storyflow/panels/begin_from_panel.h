// From a panel into a story.
#pragma once

#include "interfaces/storyflow.h"
#include "shell/calls/event_log_config.h"

// Into the scenario or, without one, where the server has the reader go on.
inline void BeginFromPanel(int gstoryId, int scenarioId = 0) {
    StoryFlow::Begin(
        {.gstoryId = gstoryId, .scenarioId = scenarioId, .route = EventLogConfig::ROUTE_STORY_END_POPUP});
}
