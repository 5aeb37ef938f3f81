// What an answer costs, or that it is paid. Stands on the answer's button: "Reader/Choices/Price".
#pragma once

#include "platform/scene/component.h"
#include "reader/options/select_pay_data.h"

class SelectPayEffect : public Component {
public:
    static SelectPayEffect* AddTo(Object& answer);
    static SelectPayEffect* Of(const Object& answer);  // null: it has no price

    static bool IsPaid(const SelectPayData::choiceData& choice);  // by itself, or with all of the story

    // `hasCoupon`: the reader has one for it.
    void Show(const SelectPayData::choiceData& choice, bool hasCoupon);
    bool PlayChoceAnimation();  // false: nothing is to be paid

private:
    static bool HasAll(const SelectPayData::choiceData& choice);
    void ShowBalloon(const std::string& text);

    bool isPaid_ = false;
};
