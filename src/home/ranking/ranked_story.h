// Finds the story of an entry in the rankings. For a character, `title` is the character's own title, even if
// the story belongs to another title.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "shared/story/story_row.h"

// Returns nothing if the catalogue doesn't have the story, or if the story is hidden until readers have
// bought it.
std::optional<ListedStory> RankedStory(const RankingDto& ranking);
