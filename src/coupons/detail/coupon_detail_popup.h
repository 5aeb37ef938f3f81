// Popup with the details of a coupon, and links to the stories or events for which it can be used.
#pragma once

#include "coupons/data/coupon_detail.h"
#include "platform/ui/ui.h"
#include "shell/widgets/filters/title_logos.h"

class CouponDetailPopup : public Component {
public:
    void ShowCouponDetailPopup(int itemId);

    void SwitchMainTab() { SwitchTab(CouponDetail::MAIN); }
    void SwitchSubTab() { SwitchTab(CouponDetail::SUB); }
    void OnTicketButton();  // uses the beginner's ticket, or opens the title's page

protected:
    void OnCreate() override;

private:
    Object& Page() const { return *Host().Child("ScrollPanel/Page"); }
    TitleLogos& Titles() const { return *Page().Child("TitlePanel")->Get<TitleLogos>(); }
    Task<> SetLayout();  // loads the coupon first
    void ShowCoupon(const CouponListDto& coupon);
    void SetStoryLayout();
    void OnTabTitleButton(int title);
    void ShowStories();
    void SwitchTab(int genre);
    void SetGachaContainer();
    void SetTicketContainer();
    void ShowCurrentStory(const BeginnerTicketDto& ticket);
    void ShowRecommended();
    Task<> UseTicketAndRead();

    int getItemId_ = 0;  // the coupon's ID
    CouponDetail detail_;
    int selectStoryTab_ = 0;  // a CouponDetail::GENRE_TYPE; 0 at first
    int selectTitle_ = 0;     // 0: all titles
};
