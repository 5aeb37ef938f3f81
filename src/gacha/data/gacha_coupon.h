// A coupon for the events: it takes hearts off the price of a play.
#pragma once

#include "rewards/coupons/data/coupon_records.h"

struct GachaCouponDto : CouponCheckDto {
    int discountPoint = Optional("discount_point");  // hearts
};
