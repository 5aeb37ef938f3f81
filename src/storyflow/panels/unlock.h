// Lets the reader buy something from a panel.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/story_action.h"

// Ends when the popup that sells it is closed. What was bought leads on into the scenario; false where
// nothing was.
Task<bool> Unlock(StoryAction what, int gstoryId, int scenarioId);
