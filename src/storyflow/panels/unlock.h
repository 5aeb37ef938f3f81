// Lets the reader buy something from a panel.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/story_action.h"

// Ends when the popup that sells it is closed. False where nothing was bought.
Task<bool> Unlock(StoryAction what);
