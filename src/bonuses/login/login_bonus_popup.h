// The daily card: each day has a draw, and the server may choose the pictures for both.
#pragma once

#include "bonuses/login.h"
#include "platform/ui/ui.h"
#include "shared/rewards/login_bonus_records.h"

class LoginBonusPopup : public Component, public PresentCard<LoginBonusDto> {
public:
    Currency SetData(const LoginBonusDto& bonus, Currency before) override;
    void OnRewardButton();  // to the prize wheel

private:
    void ShowDraw(int draw) const;
};
