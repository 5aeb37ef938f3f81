// Popup that lists the reader's coupons, the expired ones last. Other features open it with
// Coupons::ShowList.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "shared/rewards/coupon_records.h"

class CouponListPopup : public Component {
public:
    enum class SORT { GET_DATE, END_DATE };  // by the date of receipt, or of expiry

    void OnChangePullDown();  // changes the sort order
    void OnCloseButton();

protected:
    void OnCreate() override;
    void OnStart() override { Start(Load()); }

private:
    Task<> Load();    // loads and shows the coupons
    void Show();      // fills the list again, from the first coupon
    void ShowMore();  // adds the next coupons to the list, at once
    void AddRow(const CouponListDto& coupon);
    void OnTapCoupon(const CouponListDto& coupon);  // shows the coupon's details
    static void MarkAsSeen();  // stores the time, so that only newer coupons are marked as new
    Task<> ReadMore();         // waits a moment, then adds the next coupons

    SORT selectSort_ = SORT::GET_DATE;       // the chosen order
    std::vector<CouponListDto> couponList_;  // all coupons, shown or not
    std::size_t couponListIdx_ = 0;          // index of the next coupon to show
};
