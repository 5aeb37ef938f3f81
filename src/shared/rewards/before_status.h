// The reader's free points and hearts before a present, from the reply that contains the present.
#pragma once

#include "core/json/record.h"
#include "state/user/currency_amount.h"

struct BeforeStatusDto : Json::Record {
    int freePoint = Optional("before_free_point"), freeHeart = Optional("before_free_heart");

    // Adds the present to the reader's balance, unless the balance has already changed. Call it when the
    // reply arrives, before the reader can spend anything.
    void AddGain(CurrencyAmount gain) const;
};
