// A row of recommended stories. A tap opens a popup with details.
#pragma once

#include "platform/scene/object.h"
#include "storyflow/data/recommendations.h"

// The stories that the row shows: the first three that the catalogue has.
std::vector<int> ShownStories(const std::vector<int>& stories);

// Adds the stories to the row. `onTap` is called before the popup with details opens.
void FillRecommended(const Object& row, const RecommendStoryDao& recommended,
                     const std::function<void(int gstoryId)>& onTap = {});
