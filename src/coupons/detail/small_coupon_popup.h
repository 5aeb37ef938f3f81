// Tells what a coupon is, where the reader is about to use it. Others open it with Coupons::ShowSmallDetail.
#pragma once

#include "platform/ui/ui.h"

class SmallCouponPopup : public Component {
public:
    void Show(int mGetItemId, std::function<void()> notHeld);
    void OnCloseButton();

private:
    Task<> Load(int mGetItemId, std::function<void()> notHeld);
};
