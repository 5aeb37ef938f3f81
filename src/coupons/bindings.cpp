/*
 * Registers at start how pageScreens opens a coupon: beginner tickets get the full detail, other
 * types the small one.
 */
#include "coupons/detail/coupon_detail_popup.h"
#include "platform/at_start.h"
#include "shell/web/page_screens.h"

namespace {

const AtStart bindings([] {
    pageScreens->CouponDetail = [](int itemId, int couponType) {
        if (CouponDetailDao::IsBeginnerTicket(static_cast<CouponDetailDao::COUPON_TYPE>(couponType)))
            Coupons::ShowDetail(itemId);
        else
            Coupons::ShowSmallDetail(itemId);
    };
});

}  // namespace
