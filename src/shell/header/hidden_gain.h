// Presents that the reader has by now, and is about to see counted up: as long as it lives, the header shows
// the balance without them.
#pragma once

#include "state/user/currency_amount.h"

class HiddenGain {
public:
    explicit HiddenGain(CurrencyAmount gain);
    HiddenGain(const HiddenGain&) = delete;
    HiddenGain& operator=(const HiddenGain&) = delete;
    ~HiddenGain();

    void Release(CurrencyAmount part);  // which somebody else counts up

    static CurrencyAmount Balance();  // free and bought together, as the header shows it

private:
    CurrencyAmount gain_;
};
