// Before a play: which of the reader's coupons is to be used for it, if any.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaCoupons {

// False where there is none for this play. Otherwise the list leads on to the question for the hearts.
bool Ask(GachaPlay play);

}  // namespace GachaCoupons
