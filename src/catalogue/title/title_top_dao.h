// Which characters of the open title are favourites of the reader.
#pragma once

#include "platform/scene/task.h"

namespace TitleTopDao {

enum class FAVORITE_STATUS { yet, done, none };  // none: the server says nothing of the character

Task<> Using(int titleId);
FAVORITE_STATUS IsFavoriteByChara(int charaId);

}  // namespace TitleTopDao
