// The genres that a new reader has chosen.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// Returns the stories of the genres that the reader has chosen, followed by the given stories.
std::vector<int> PrependLikedStories(const Request& request, std::vector<int> stories);

}  // namespace Sample
