// The free balances before a present, as a reply tells them beside it.
#pragma once

#include "core/json/record.h"
#include "state/user/currency_amount.h"

struct BeforeStatusDto : Json::Record {
    int freePoint = Optional("before_free_point"), freeHeart = Optional("before_free_heart");

    // As the reply comes, before the reader can spend any. Mostly their balance holds the present by then.
    void AddGain(CurrencyAmount gain) const;
};
