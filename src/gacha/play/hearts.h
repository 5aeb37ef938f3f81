// Lets readers buy the hearts that they lack for a play in a gacha event.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaHearts {

// Tells the reader that they have fewer hearts than `needed`, and opens the shop if they agree. False if they
// don't.
Task<bool> OfferShop(int eventId, int needed);

}  // namespace GachaHearts
