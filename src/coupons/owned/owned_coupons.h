// Loads all coupons of the reader, including expired ones.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

namespace OwnedCoupons {

// Returns nothing if the call failed; the reader has been told.
Task<std::optional<std::vector<CouponListDto>>> Load();

}  // namespace OwnedCoupons
