// Lets the reader buy a chapter or a story from a panel.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/story_action.h"

// Ends when the popup that sells it is closed. If the reader has bought it, starts the scenario and returns
// true.
Task<bool> Unlock(StoryAction what, int gstoryId, int scenarioId);
