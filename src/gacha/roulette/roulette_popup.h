// Popup with a prize wheel, which turns after the reader has watched a video.
#pragma once

#include "gacha/data/roulette_dao.h"
#include "gacha/roulette/roulette_wheel.h"
#include "platform/ui/ui.h"
#include "shell/header/hidden_gain.h"

class RoulettePopup : public Component {
public:
    static void Open(std::function<void()> closed = {});

    void OnClickStart();  // shows the video, then turns the wheel
    void OnClickStop();   // makes the wheel slow down
    void OnTapSkip();     // shows the prize at once
    void OnTapHelp();
    void OnCloseResult();

protected:
    void OnUpdate() override;

private:
    // Loads the prizes and shows the wheel, ready for a play. Closes the popup if there are no prizes.
    Task<> ShowTask();
    void SetItemBoard();             // shows the prizes on the wheel
    Task<> LoginBonusLotteryTask();  // gets the prize from the server
    void ShowResult();
    Task<> AddPrizeToBalance(CurrencyAmount prize);
    void ShowButton(std::string_view name) const;  // hides the other buttons

    RouletteDao roulette_;
    std::optional<RouletterResultDao> result_;
    // Hides the prize from the header's balance while the wheel turns.
    std::optional<HiddenGain> hiddenPrize_;
    RouletteWheel wheel_;
    bool isStarted_ = false;  // the wheel is turning
};
