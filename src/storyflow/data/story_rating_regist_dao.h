// Sends the reader's rating of a story to the server.
#pragma once

#include "platform/scene/task.h"

namespace StoryRatingRegistDao {

inline constexpr int REGISTERED = 1;  // the server has stored the rating

// Sends the rating. Returns the server's status, such as REGISTERED, or nothing if the request fails.
Task<std::optional<int>> Using(int gstoryId, int ratingNumber);
// Sends the rating in the background, when the reader leaves the screen. They aren't told of failures.
Task<> Send(int gstoryId, int ratingNumber);

}  // namespace StoryRatingRegistDao
