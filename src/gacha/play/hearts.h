// Sees to it that the reader has the hearts that a play costs.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaHearts {

enum class Offer { Hearts, HeartsOrPlan };

// Offers the way to the shop as long as there are too few. False: the reader would rather not.
Task<bool> Ensure(int needed, bool hasBeginnerOffer, Offer offer = Offer::Hearts);

}  // namespace GachaHearts
