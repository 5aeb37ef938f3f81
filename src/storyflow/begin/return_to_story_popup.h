// Returns to the last screen and opens the popup of a story that can't be started yet. If that screen can't
// show the popup, opens the title's page instead.
#pragma once

#include "platform/scene/task.h"

Task<> ReturnToStoryPopup(int gstoryId);
