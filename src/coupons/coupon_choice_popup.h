// Lists coupons, of which the reader picks one. What follows is up to the screen that asks:
//
//     CouponChoicePopup::Show({coupons.begin(), coupons.end()}, {.use = [=](int id) { Buy(story, id); }});
#pragma once

#include "platform/ui/ui.h"
#include "shared/rewards/coupon_records.h"

class CouponChoicePopup : public Component {
public:
    // The list stays open until somebody closes it: a question may lead back to it.
    struct Answers {
        std::function<void(int mGetItemId)> use;
        std::function<void()> without;  // empty: closes the list
        std::function<void()> back;     // empty: there is no button for it
    };
    static CouponChoicePopup* Show(std::vector<CouponCheckDto> coupons, Answers answers,
                                   std::function<void()> closed = {});
    void Close();

    void OnTapSelectButton();
    void OnTapCancelButton();
    void OnTapReturnButton() { answers_.back(); }

private:
    void SetLayout(std::vector<CouponCheckDto> coupons, Answers answers);
    void OnTapSelectCoupon(const Object& row, int mGetItemId);

    Answers answers_;
    int selectCouponId_ = 0;  // 0: none
};
