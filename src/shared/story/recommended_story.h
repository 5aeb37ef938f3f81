// A small banner of a story, from the layout CairnConfig::PREFAB_HOME_SEARCH_RECOMMEND_STORY. The search and
// the bookshelf show those that the server recommends (SearchTagDao::RecommendGstoryIdList).
#pragma once

#include "platform/scene/object.h"

// Null where the catalogue doesn't have the story. A tap is up to the caller.
Object* MakeRecommendedStory(Object& parent, int gstoryId);
