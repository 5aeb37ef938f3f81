// The reader's favourites among the characters of the open title.
#pragma once

#include "platform/scene/task.h"

namespace TitleTopDao {

// `yet`: not a favourite; `done`: a favourite; `none`: the server didn't send the character.
enum class FAVORITE_STATUS { yet, done, none };

Task<> Using(int titleId);  // loads the favourites
FAVORITE_STATUS IsFavoriteByChara(int charaId);

}  // namespace TitleTopDao
