// The price on an answer's button: shows what the answer costs, or that it is paid. Layout:
// "Reader/Choices/Price".
#pragma once

#include "platform/scene/component.h"
#include "reader/options/select_pay_data.h"

class SelectPayEffect : public Component {
public:
    static SelectPayEffect* AddTo(Object& answer);
    static SelectPayEffect* Of(const Object& answer);  // null if the answer has no price

    // True if the reader has paid for this answer, or for all answers of the story.
    static bool IsPaid(const SelectPayData::choiceData& choice);

    void Show(const SelectPayData::choiceData& choice, bool hasCoupon);
    bool PlayChoceAnimation();  // shows the payment; returns false if the answer is already paid

private:
    static bool HasBoughtAll(const SelectPayData::choiceData& choice);
    void ShowBalloon(const std::string& text);  // hidden if `text` is empty

    bool isPaid_ = false;
};
