/*
 * Resets the shared campaign data, loads it again and returns its coupons once that is marked
 * done.
 */
#include "coupons/owned/owned_coupons.h"

#include "shared/rewards/campaign_title_list_dao.h"

Task<std::optional<std::vector<CouponListDto>>> OwnedCoupons::Load() {
    CampaignTitleListDao::Reset();
    co_await CampaignTitleListDao::Using();
    if (!campaignsAndCoupons->isDone) co_return std::nullopt;
    co_return campaignsAndCoupons->coupons;
}
