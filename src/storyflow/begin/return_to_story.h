// Opens the popup of a story that can't be started yet, on a screen that has such popups.
#pragma once

#include "platform/scene/task.h"

Task<> ReturnToStory(int gstoryId);
