// From a panel into a story.
#pragma once

#include "shell/calls/event_log.h"
#include "storydetail/storydetail.h"

// Into the scenario or, without one, where the server has the reader go on.
inline void ReadOn(Component& panel, int gstoryId, int scenarioId = 0) {
    StoryDetail::GoOnReading(panel, gstoryId, EventLogConfig::ROUTE_STORY_END_POPUP,
                             scenarioId != 0 ? scenarioId : StoryDetail::kServerKnows);
}
