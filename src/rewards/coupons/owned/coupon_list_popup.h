// All coupons of the reader, those that have expired last. Others open it with Coupons::ShowList.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "rewards/coupons/data/coupon_records.h"

class CouponListPopup : public Component {
public:
    enum class SORT { GET_DATE, END_DATE };

    // When the reader last opened the list: it and the home mark newer coupons.
    static constexpr char COUPON_LATEST_GET_DATE[] = "COUPON_LATEST_GET_DATE";

    void OnChangePullDown();
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnStart() override { Start(Load()); }

private:
    Task<> Load();
    void Show();  // from the first one
    void ShowMore();
    void AddRow(const CouponListDto& coupon);
    void OnTapCoupon(const CouponListDto& coupon);
    Task<> ReadMore();

    std::string seenBefore_;  // coupons up to this date
    SORT selectSort = SORT::GET_DATE;
    std::vector<CouponListDto> couponList;
    std::size_t couponListIdx = 0;  // the next one to show
};
