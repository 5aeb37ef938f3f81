// How a coupon looks wherever it stands: its picture and name, how many there are and when they can be used.
#pragma once

#include "shared/rewards/coupon_records.h"

class Object;

namespace CouponLooks {

// Into the object's "Texture", "Name", "Count" and "UseLimit".
void Fill(const Object& row, const CouponCheckDto& coupon, bool isExpired = false);

}  // namespace CouponLooks
