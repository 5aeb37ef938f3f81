// Hides a present's points and hearts in the header until an animation counts them up. The reader already
// owns them; while this object exists, the header shows the balance without them.
#pragma once

#include "state/user/currency_amount.h"

class HiddenGain {
public:
    explicit HiddenGain(CurrencyAmount gain);
    HiddenGain(const HiddenGain&) = delete;
    HiddenGain& operator=(const HiddenGain&) = delete;
    ~HiddenGain();

    void Reveal(CurrencyAmount part);  // stops hiding a part, because an animation counts it up

    static CurrencyAmount VisibleBalance();

private:
    CurrencyAmount gain_;
};
