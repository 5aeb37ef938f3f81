// To where the popup of a story opens, which has all ways into it: for a story that can't begin yet.
#pragma once

#include "platform/scene/task.h"

Task<> ReturnToStory(int gstoryId);
