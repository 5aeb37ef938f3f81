// The reader's coupons for a story that they don't own. Coupons::OfferForStory loads them before the reader
// buys the story. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "shared/rewards/coupon_records.h"

struct GetCouponListDao {
    std::vector<GetCouponListDto> getCouponList;
    int mExchangeGetItemId = 0;  // ID for buying the story

    // Loads the coupons for this story. Empty if the call failed; the reader has been told.
    static Task<GetCouponListDao> Using(int gstoryId);
};
