// All coupons of the reader, those that have expired last. Others open it with Coupons::ShowList.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "shared/rewards/coupon_records.h"

class CouponListPopup : public Component {
public:
    enum class SORT { GET_DATE, END_DATE };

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
    static void KeepAsSeen();  // here and at home newer coupons are marked
    Task<> ReadMore();

    SORT selectSort_ = SORT::GET_DATE;
    std::vector<CouponListDto> couponList_;
    std::size_t couponListIdx_ = 0;  // the next one to show
};
