// Products that readers get in the device's store, not in the app: in promotions, and as rewards for the
// store's points.
#pragma once

#include "core/json/record.h"
#include "platform/run_state.h"

struct StoreItemDto : Json::Record {
    std::string productId = Optional("product_id");
    int price = Optional("price");  // yen
};

// Products that the store gives away in promotions, not prices.
namespace PlatformPriceDao {
inline RunState<std::vector<StoreItemDto>> ItemList;
}
namespace GooglePlayPointsDao {
inline RunState<std::vector<StoreItemDto>> ItemList;
}
