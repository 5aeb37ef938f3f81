// Popup with a prize wheel, which turns after the reader has watched a video.
#pragma once

#include "gacha/data/roulette_dao.h"
#include "gacha/roulette/roulette_wheel.h"
#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

class RoulettePopup : public Component {
public:
    static void Open(std::function<void()> closed = {});

    void OnClickStart();  // shows a video, then turns the wheel
    void OnClickStop();   // makes the wheel slow down
    void OnTapSkip();
    void OnTapHelp();
    void OnCloseResult();  // returns to the wheel for the next play

protected:
    void OnUpdate() override;

private:
    Task<> ShowTask();
    void SetItemBoard();
    Task<> LoginBonusLotteryTask();  // turns the wheel, and gets the prize from the server
    void ShowResult();
    Task<> AddPrizeToBalance(CurrencyAmount prize);
    void ShowButton(std::string_view name) const;  // shows only this button

    RouletteDao roulette_;
    std::optional<RouletterResultDao> result_;  // empty until the server has chosen the prize
    std::optional<HiddenGain> hiddenPrize_;
    RouletteWheel wheel_;
    bool isStarted_ = false;
};
