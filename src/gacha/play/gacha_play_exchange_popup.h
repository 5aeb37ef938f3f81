// Asks the reader to confirm a play, which gives random items, and its price in hearts. They can also choose
// to skip its animation.
#pragma once

#include "gacha/data/gacha_play_dao.h"
#include "platform/ui/ui.h"

class GachaPlayExchangePopup : public Component {
public:
    static void Open(GachaPlay play);

    void OnGachaPlayExecute();  // pays and plays
    void OnSkipEffectCheck();   // turns the animation on or off
    void OnCloseButton();       // closes the popup without a play

private:
    void ShowPopup(GachaPlay play);  // fills the popup: the price, and the reader's hearts
    void ShowSkipEffect() const;     // shows whether the animation will be skipped
    Task<> PayAndPlay();
    Task<> OpenNextScene();  // opens the animation or the result, or says why there was no play

    GachaPlay play_;               // the play to confirm
    bool skipEffectFlag_ = false;  // the animation will be skipped
};
