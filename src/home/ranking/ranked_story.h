// Finds the story of an entry in the rankings. For a character, `title` is the character's own title, even if
// the story belongs to another title.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "shared/story/story_row.h"

// Returns nothing if the story isn't in the catalogue or is hidden from the reader.
std::optional<ListedStory> RankedStory(const RankingDto& ranking);
