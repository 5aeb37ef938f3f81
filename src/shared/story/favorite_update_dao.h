// The reader's favourite titles, characters and stories. A tap adds or removes one:
//
//     favorite = co_await FavoriteUpdateDao::Using(CairnConfig::API_TITLE_FAVORITE, titleId, favorite);
#pragma once

#include "platform/scene/task.h"

namespace FavoriteUpdateDao {

// Adds a favourite or removes it, after a tap. `path` depends on the type of `id`: API_TITLE_FAVORITE,
// API_CHARA_FAVORITE or API_STORY_FAVORITE. `mark` is the state that the reader saw when they tapped: 1 for a
// favourite, otherwise 0. Returns the new state, or the old one if the call failed; the reader isn't told.
Task<int> Using(std::string path, int id, int mark);

}  // namespace FavoriteUpdateDao
