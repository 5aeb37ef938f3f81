// The cards of the series: for beginners, for readers who come back, and one to fill day after day.
#pragma once

#include "bonuses/login.h"
#include "platform/ui/ui.h"
#include "shared/rewards/login_bonus_records.h"

class BeginnerLoginBonusPopup : public Component, public PresentCard<BeginnerLoginBonusDto> {
public:
    Currency SetData(const BeginnerLoginBonusDto& series, Currency before) override;
};

class ComeBackBonusPopup : public Component, public PresentCard<ComeBackBonusDto> {
public:
    Currency SetData(const ComeBackBonusDto& series, Currency before) override;
};

class ContinueLoginBonusPopup : public Component, public PresentCard<ContinueLoginBonusDto> {
public:
    Currency SetData(const ContinueLoginBonusDto& bonus, Currency before) override;
    void OnDetailButton();

private:
    std::string page_;
};
