// What a set of extra presents has brought today, and when the next one comes.
#pragma once

#include "home/cards.h"
#include "platform/ui/ui.h"
#include "shared/rewards/login_bonus_records.h"

class LoginBonusSetPopup : public Component, public PresentSaleCard {
public:
    void ShowPopup(const LoginBonusSalesDto& sale) override;
    void OnCloseButton();
};
