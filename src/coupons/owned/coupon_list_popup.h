// Popup that lists the reader's coupons, the expired ones last. Other features open it with
// Coupons::ShowList.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "shared/rewards/coupon_records.h"

class CouponListPopup : public Component {
public:
    enum class SORT { GET_DATE, END_DATE };  // by the date of receipt, or of expiry

    void OnChangePullDown();
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnStart() override { Start(Load()); }

private:
    Task<> Load();
    void Show();
    void ShowMore();
    void AddRow(const CouponListDto& coupon);
    void OnTapCoupon(const CouponListDto& coupon);
    static void MarkAsSeen();
    Task<> ReadMore();  // ShowMore() after a moment

    SORT selectSort_ = SORT::GET_DATE;
    std::vector<CouponListDto> couponList_;
    std::size_t couponListIdx_ = 0;  // the next coupon to show
};
