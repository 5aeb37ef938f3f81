#pragma once

#include "platform/scene/task.h"

// To where the popup of a story opens, which has all ways into it.
Task<> ReturnToStory(int gstoryId);
