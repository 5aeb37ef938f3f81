// Explains a coupon: what it is, and what it can be used for, with the way there. Others open it with
// Coupons::ShowDetail.
#pragma once

#include "platform/ui/ui.h"
#include "rewards/coupons/data/coupon_detail.h"

class CouponDetailPopup : public Component {
public:
    void ShowCouponDetailPopup(int itemId);

    void SwitchMainTab() { SwitchTab(CouponDetail::MAIN); }
    void SwitchSubTab() { SwitchTab(CouponDetail::SUB); }
    void OnTicketButton();
    void OnCloseButton();

protected:
    void OnCreate() override;

private:
    Object& Page() const { return *Host().Child("ScrollPanel/Page"); }
    Task<> SetLayout();
    void ShowCoupon(const CouponListDto& coupon);
    void SetStoryLayout();
    void ShowStories();
    void SwitchTab(int genre);
    void SetGachaContainer();
    void SetTicketContainer();
    void ShowReading(const BeginnerTicketDto& ticket);
    void ShowRecommended();
    Task<> UseTicketAndRead();

    int getItemId = 0;
    CouponDetail detail_;
    int selectStoryTab = CouponDetail::MAIN;
    bool isUsing_ = false;
};
