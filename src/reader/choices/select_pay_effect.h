// What an answer costs, or that it is paid. Stands on the answer's button: "Reader/Choices/Price".
#pragma once

#include "platform/scene/component.h"
#include "reader/options/select_pay_data.h"

class SelectPayEffect : public Component {
public:
    static SelectPayEffect* AddTo(Object& answer);
    static SelectPayEffect* Of(const Object& answer);  // null: it has no price

    // `hasCoupon`: the reader has one for it.
    void Show(const SelectPayData::choiceData& choice, bool hasCoupon);
    bool PlayChoceAnimation();  // false: nothing is to be paid

private:
    void ShowBalloon(const std::string& text);

    bool isPaid_ = false;
};
