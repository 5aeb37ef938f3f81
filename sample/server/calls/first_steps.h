// The genres that a new reader has chosen.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// Returns these stories, after those of the genres that the reader likes.
std::vector<int> SortLikedFirst(const Request& request, std::vector<int> stories);

}  // namespace Sample
