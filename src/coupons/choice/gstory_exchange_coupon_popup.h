// Asks whether a coupon is to be used for a story, and leads to the purchase with it. Others open it with
// Coupons::OfferForStory.
#pragma once

#include "coupons/coupon_choice_popup.h"
#include "coupons/data/get_coupon_list_dao.h"
#include "platform/ui/ui.h"
#include "storydetail/story_detail_dao.h"

class GstoryExchangeCouponPopup : public Component {
public:
    void SetLayout(const GetCouponListDao& offer, int gstoryId, std::function<void()> buyWithout);

    void OnTapExchangeButton();
    void OnTapCloseButton();

private:
    Task<> ShowCoupons();
    void Use(const CouponInfoDto& coupon);

    int itemId_ = 0;
    int storyId_ = 0;
    int deliveryItem_ = 0;  // that is sent with the story; 0 for none
    std::function<void()> buyWithout_;
    bool isAsking_ = false;  // the server, for the coupons
    StoryDetailRef detail_;
    Ref<CouponChoicePopup> list_;
};
