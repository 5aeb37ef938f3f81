// Sees to it that the reader can get the hearts that a play costs.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaHearts {

// Tells that there are too few, and leads to the shop. False: the reader would rather not.
Task<bool> VisitShop(int seriesId, int needed);

}  // namespace GachaHearts
