// A coupon for the events: it takes hearts off the price of a play.
#pragma once

#include "shared/rewards/coupon_records.h"

struct GachaCouponDto : CouponCheckDto {
    int discountPoint = Optional("discount_point");  // hearts
};
