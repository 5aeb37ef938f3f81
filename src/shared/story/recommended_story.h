// A small banner for a recommended story, from the layout CairnConfig::PREFAB_HOME_SEARCH_RECOMMEND_STORY.
// The search and the bookshelf show the stories in SearchTagDao::RecommendGstoryIdList.
#pragma once

#include "platform/scene/object.h"

// Creates the banner. Null if the story isn't in the catalogue. The caller sets what a tap does.
Object* MakeRecommendedStory(Object& parent, int gstoryId);
