// The reader's marks on titles, characters and stories. A tap turns one around:
//
//     favorite = co_await FavoriteUpdateDao::Using(CairnConfig::API_TITLE_FAVORITE, titleId, favorite);
#pragma once

#include "platform/scene/task.h"

namespace FavoriteUpdateDao {

// `path` says what `id` is of: API_TITLE_FAVORITE, API_CHARA_FAVORITE or API_STORY_FAVORITE. `mark` is the
// one that the reader saw when they tapped. Gives the one to show now, 1 or 0: the old one where the server
// hasn't answered. Nothing is said about that.
Task<int> Using(std::string path, int id, int mark);

}  // namespace FavoriteUpdateDao
