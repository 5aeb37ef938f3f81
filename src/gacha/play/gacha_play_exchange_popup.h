// Asks the reader to confirm a play and its price in hearts. They can also choose to skip its animation.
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
    Task<> PayAndPlay();
    Task<> OpenNextScene();

    GachaPlay play_;
    bool skipEffectFlag_ = false;
};
