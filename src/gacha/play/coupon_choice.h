// Lets the reader choose a coupon before they pay for a play, which gives random items.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaCoupons {

// False if no coupon fits this play. Otherwise lists the coupons; after the choice, GachaPlayExchangePopup
// opens.
bool OfferCoupons(GachaPlay play);

}  // namespace GachaCoupons
