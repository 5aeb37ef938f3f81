// Popup with a prize wheel, which turns after the reader has watched a video.
#pragma once

#include "gacha/data/roulette_dao.h"
#include "gacha/roulette/roulette_wheel.h"
#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

class RoulettePopup : public Component {
public:
    static void Open(std::function<void()> closed = {});

    void OnClickStart();   // shows a video, then turns the wheel
    void OnClickStop();    // makes the wheel slow down
    void OnTapSkip();      // shows the prize at once
    void OnTapHelp();      // opens a web page about the wheel
    void OnCloseResult();  // returns to the wheel for the next play

protected:
    void OnUpdate() override;  // turns the wheel

private:
    // Loads the prizes and shows the wheel, ready for a play. Closes the popup if there are no prizes.
    Task<> ShowTask();
    void SetItemBoard();                             // shows the prizes on the wheel
    Task<> LoginBonusLotteryTask();                  // turns the wheel, and gets the prize from the server
    void ShowResult();                               // shows the prize
    Task<> AddPrizeToBalance(CurrencyAmount prize);  // counts up the balance in the header
    void ShowButton(std::string_view name) const;    // shows only this button

    RouletteDao roulette_;                      // the wheel's prizes
    std::optional<RouletterResultDao> result_;  // the prize; empty until the server has chosen it
    // Hides the prize from the header's balance while the wheel turns.
    std::optional<HiddenGain> hiddenPrize_;
    RouletteWheel wheel_;     // how far and how fast the wheel has turned
    bool isStarted_ = false;  // the wheel is turning
};
