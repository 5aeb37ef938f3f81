// Lies over one of the header's balances, and counts up as that grows.
#pragma once

#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

class HeaderCounter : public Component {
public:
    std::string over;  // the header's object
    Ref<Object> icon;
    Ref<Object> number;

    // Of a panel's "PointCounter" and "HeartCounter" those that `gain` concerns.
    static void ShowForGain(const Object& panel, CurrencyAmount gain);

protected:
    void OnUpdate() override;

private:
    void Show();
    int Balance() const;

    int shown_ = 0;
};
