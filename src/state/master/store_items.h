// What the app stores sell outside the app: promotions, and rewards for their own points.
#pragma once

#include "core/json/record.h"
#include "platform/run_state.h"

struct StoreItemDto : Json::Record {
    std::string productId = Optional("product_id");
    int price = Optional("price");  // yen
};

namespace PlatformPriceDao {
inline RunState<std::vector<StoreItemDto>> ItemList;
}
namespace GooglePlayPointsDao {
inline RunState<std::vector<StoreItemDto>> ItemList;
}
