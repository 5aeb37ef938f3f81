// Tells the server how many stars a reader gives to a story.
#pragma once

#include "platform/scene/task.h"

namespace StoryRatingRegistDao {

inline constexpr int REGISTERED = 1;

// What the server says of it. Nothing where the call failed.
Task<std::optional<int>> Using(int gstoryId, int ratingNumber);
// The same for readers who are on their way already: they hear nothing of it.
Task<> Send(int gstoryId, int ratingNumber);

}  // namespace StoryRatingRegistDao
