// Asks whether the reader has coupons for a story that isn't theirs yet. Lists of stories do so before they
// sell one; main thread only.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

struct GetCouponListDao {
    std::vector<GetCouponListDto> getCouponList;
    int mExchangeGetItemId = 0;  // what the story is sold as

    // Nothing in it where the server hasn't answered: the reader has been told why.
    static Task<GetCouponListDao> Using(int gstoryId);
};
