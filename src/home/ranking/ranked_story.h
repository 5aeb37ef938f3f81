// Finds the story of an entry in the rankings. For a character, `title` is the character's own title, even if
// the story belongs to another title.
#pragma once

#include "home/ranking/ranking_dao.h"
#include "shared/story/story_row.h"

// The story to show for this entry. Nothing if the catalogue doesn't have it, or if it is hidden until
// readers have bought it.
std::optional<ListedStory> RankedStory(const RankingDto& ranking);
