// What the server says of a single item, for screens that know no more than its id.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/task.h"

struct ItemDetailDao : GachaItem {
    int mGachaSeriesId = Optional("m_gacha_series_id");  // the event that it comes from; 0: none

    // None where the server hasn't answered: the reader has been told why.
    static Task<std::optional<ItemDetailDao>> Using(int itemId);
};
