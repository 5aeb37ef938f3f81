// What the stores sell outside the app: their promotions, and the rewards of their own programme.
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
