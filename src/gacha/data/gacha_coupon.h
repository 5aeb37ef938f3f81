// A coupon that lowers the price of a play in a gacha event.
#pragma once

#include "shared/rewards/coupon_records.h"

struct GachaCouponDto : CouponCheckDto {
    int discountPoint = Optional("discount_point");  // hearts that the reader saves
};
