// Asks for confirmation before hearts are sent, and whether to skip the animation.
#pragma once

#include "gacha/data/gacha_play_dao.h"
#include "platform/ui/ui.h"

class GachaPlayExchangePopup : public Component {
public:
    static void Open(GachaPlay play);

    void OnGachaPlayExecute();
    void OnSkipEffectCheck();
    void OnCloseButton();

private:
    void ShowPopup(GachaPlay play);
    void ShowSkipEffect() const;
    Task<> Execute();
    Task<> OpenNextScene();

    GachaPlay play_;
    bool skipEffectFlag_ = false;
};
