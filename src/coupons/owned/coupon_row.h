// Shows a coupon in a list or popup: picture, name, number and dates of use.
#pragma once

#include "shared/rewards/coupon_records.h"

class Object;

namespace CouponRow {

// Fills the children "Texture", "Name", "Count" and "UseLimit" of `row`.
void Fill(const Object& row, const CouponCheckDto& coupon, bool isExpired = false);

}  // namespace CouponRow
