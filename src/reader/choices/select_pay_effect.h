// The price on an answer's button: shows what the answer costs, or that it is paid. Layout:
// "Reader/Choices/Price".
#pragma once

#include "platform/scene/component.h"
#include "reader/options/select_pay_data.h"

class SelectPayEffect : public Component {
public:
    static SelectPayEffect* AddTo(Object& answer);     // adds the price to an answer's button
    static SelectPayEffect* Of(const Object& answer);  // the price on this answer's button; null for none

    // True if the reader has paid for this answer, or for all answers of the story.
    static bool IsPaid(const SelectPayData::choiceData& choice);

    // `hasCoupon`: the reader has a coupon for this answer.
    void Show(const SelectPayData::choiceData& choice, bool hasCoupon);
    bool PlayChoceAnimation();  // shows the payment; returns false if the answer is already paid

private:
    static bool HasBoughtAll(const SelectPayData::choiceData& choice);  // all answers of the story
    void ShowBalloon(const std::string& text);  // a note at the price: a sale or a coupon; empty: none

    bool isPaid_ = false;  // the answer is already paid
};
