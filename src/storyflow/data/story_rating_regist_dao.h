// Tells the server how many stars a reader gives to a story.
#pragma once

#include "platform/scene/task.h"

namespace StoryRatingRegistDao {

// False where this rating wasn't registered.
Task<bool> Using(int gstoryId, int ratingNumber);

}  // namespace StoryRatingRegistDao
