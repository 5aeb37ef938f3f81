// The reader's favourites among the characters of the open title.
#pragma once

#include "platform/scene/task.h"

namespace TitleTopDao {

enum class FAVORITE_STATUS { yet, done, none };  // none: the server didn't send the character

Task<> Using(int titleId);
FAVORITE_STATUS IsFavoriteByChara(int charaId);

}  // namespace TitleTopDao
