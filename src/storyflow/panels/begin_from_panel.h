// Starts a story from a panel that is shown after another story's end.
#pragma once

#include "interfaces/storyflow.h"
#include "shell/calls/event_log_config.h"

// Starts the chapter with this scenario id or, for 0, the chapter that the server chooses.
inline void BeginFromPanel(int gstoryId, int scenarioId = 0) {
    StoryFlow::Begin(
        {.gstoryId = gstoryId, .scenarioId = scenarioId, .route = EventLogConfig::ROUTE_STORY_END_POPUP});
}
