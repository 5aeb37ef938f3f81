// Announces coupons and tickets that the reader was given: when they come home, all at once, and on their
// birthday each by itself.
#pragma once

#include "home/cards.h"
#include "platform/ui/ui.h"

class RewardGetPopup : public Component, public RewardCard {
public:
    void showPopup(const GetRewardInfoDto& first) override;
    void showBirthdayPopup(const BirthdayCouponListDto& coupon) override;

    void OnCheckButtonBirthdayCoupon();
    void OnCloseButton();

private:
    int birthdayCoupon_ = 0;
};
