// A few recommended stories side by side. A tap on one tells more of it.
#pragma once

#include "platform/scene/object.h"
#include "storyflow/data/recommendations.h"

// Those that the catalogue knows: without any, there is nothing to show.
std::vector<int> KnownStories(const std::vector<int>& stories);

void FillRecommended(const Object& row, const RecommendStoryDao& recommended,
                     const std::function<void(int gstoryId)>& onTap = {});
