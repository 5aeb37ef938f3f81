// What the device's store asks for its products, as it wants it shown: "¥120". Known for the rest of the run.
#pragma once

#include "platform/scene/task.h"

namespace StorePrices {

// Asks the store for those that aren't known yet. What it doesn't answer can be asked for again.
Task<> Load(std::vector<std::string> productIds);

// Message::ShopPriceNo for a product that the store hasn't spoken of, ShopPriceExc for one that it doesn't
// have.
std::string Of(const std::string& productId);

}  // namespace StorePrices
