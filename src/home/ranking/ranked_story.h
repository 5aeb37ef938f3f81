// The story behind a ranking of stories or characters. A character comes with the title that is its own, even
// where that story belongs to another.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "shared/story/story_row.h"

// Nothing for what isn't in the catalogue, or is hidden from the reader.
std::optional<ListedStory> RankedStory(const RankingDto& ranking);
