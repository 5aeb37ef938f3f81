// Prices in the device's store, as texts: "¥120". They are kept until the app ends.
#pragma once

#include "platform/scene/task.h"

namespace StorePrices {

// Loads the prices of these products. Known prices aren't changed. After a failure, it can be called again.
Task<> Load(std::vector<std::string> productIds);

// Returns a product's price, Message::ShopPriceNo if it wasn't loaded, or ShopPriceExc if the store doesn't
// have the product.
std::string Of(const std::string& productId);

}  // namespace StorePrices
