// The server's data about a single item, for screens that only have its ID.
#pragma once

#include "gacha/data/gacha_item.h"
#include "platform/scene/task.h"

struct ItemDetailDao : GachaItem {
    int mGachaSeriesId = Optional("m_gacha_series_id");  // ID of the event that offers the item; 0 if none

    // Loads the item. Returns nothing if the call failed; the reader has been told.
    static Task<std::optional<ItemDetailDao>> Using(int itemId);
};
