// What a new reader has ticked.
#pragma once

#include "sample/server/call.h"

namespace Sample {

// Stories of the genres that they like, before the others.
std::vector<int> LikedFirst(const Request& request, std::vector<int> stories);

}  // namespace Sample
