// Popup with the details of a coupon, and links to the stories or events for which it can be used.
#pragma once

#include "coupons/data/coupon_detail.h"
#include "platform/ui/ui.h"
#include "shell/widgets/filters/title_logos.h"

class CouponDetailPopup : public Component {
public:
    void ShowCouponDetailPopup(int itemId);

    void SwitchMainTab() { SwitchTab(CouponDetail::MAIN); }  // main stories
    void SwitchSubTab() { SwitchTab(CouponDetail::SUB); }    // special stories
    void OnTicketButton();  // uses the beginner's ticket, or opens the title's page

protected:
    void OnCreate() override;

private:
    Object& Page() const { return *Host().Child("ScrollPanel/Page"); }  // the popup's contents
    // Buttons to choose a title.
    TitleLogos& Titles() const { return *Page().Child("TitlePanel")->Get<TitleLogos>(); }
    // Loads the coupon and fills the popup, for ShowCouponDetailPopup. Closes it if the reader no longer has
    // the coupon, or if the coupons can't be loaded.
    Task<> SetLayout();
    void ShowCoupon(const CouponListDto& coupon);  // shows the coupon's name, picture and dates
    void SetStoryLayout();             // shows the titles, tabs and stories of a coupon for stories
    void OnTabTitleButton(int title);  // shows only this title's stories, or all again
    void ShowStories();                // lists the stories of the chosen tab and title
    void SwitchTab(int genre);         // shows main or special stories (CouponDetail::GENRE_TYPE)
    void SetGachaContainer();          // shows the events for which the coupon can be used
    void SetTicketContainer();         // shows a beginner's ticket
    void ShowCurrentStory(const BeginnerTicketDto& ticket);  // shows the story that the reader is reading
    void ShowRecommended();     // suggests titles if the reader hasn't started a story
    Task<> UseTicketAndRead();  // uses the ticket, then opens the next chapter

    int getItemId_ = 0;       // the coupon's ID
    CouponDetail detail_;     // the stories and events of the coupon
    int selectStoryTab_ = 0;  // the open tab: main or special stories; 0 at first
    int selectTitle_ = 0;     // ID of the title whose stories are shown; 0: all
};
