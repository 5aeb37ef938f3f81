// Presents that the reader has by now, and is about to see counted up: as long as it lives, the header shows
// the balance without them.
#pragma once

#include "state/user/currency.h"

class Uncounted {
public:
    explicit Uncounted(Currency gain);
    Uncounted(const Uncounted&) = delete;
    Uncounted& operator=(const Uncounted&) = delete;
    ~Uncounted();

    void Release(Currency part);  // which somebody else counts up

    static Currency Balance();  // free and bought together, as the header shows it

private:
    Currency gain_;
};
