// Lets the reader choose a coupon before they pay for a play.
#pragma once

#include "gacha/data/gacha_play_dao.h"

namespace GachaCoupons {

// Lets the reader choose one of their coupons for this play, then opens GachaPlayExchangePopup. Returns false
// if the reader has no coupon that can be used.
bool OfferCoupons(GachaPlay play);

}  // namespace GachaCoupons
