/*
 * Fetches the reader's coupons. Without a reply the result is nullopt, which callers can tell from
 * an empty list.
 */
#include "rewards/coupons/owned/owned_coupons.h"

#include "core/json/good_records.h"
#include "shell/calls/common_web_request.h"

Task<std::optional<std::vector<CouponListDto>>> OwnedCoupons::Load() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_CAMPAIGN_TITLE);
    if (!data) co_return std::nullopt;
    co_return Json::GoodRecords<CouponListDto>(*data, "coupon_list");
}
