// All coupons of the reader, also those that have expired.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

namespace OwnedCoupons {

// Nothing where the server hasn't answered: the reader has been told why.
Task<std::optional<std::vector<CouponListDto>>> Load();

}  // namespace OwnedCoupons
