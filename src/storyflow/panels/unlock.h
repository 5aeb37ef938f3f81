// Lets the reader buy a chapter or a story from a panel.
#pragma once

#include "platform/scene/task.h"
#include "shared/story/story_action.h"

// Lets the reader buy `what`, and ends when the popup for it is closed. If they have bought it, starts the
// chapter with this scenario id and returns true.
Task<bool> BuyAndBegin(StoryAction what, int gstoryId, int scenarioId);
