// The story behind a ranking of stories or characters.
#pragma once

#include "search/ranking/ranking_dao.h"
#include "storydetail/rows/story_row.h"

// Nothing for what isn't in the catalogue, or is hidden from the reader.
std::optional<ListedStory> RankedStory(const RankingDto& ranking);
