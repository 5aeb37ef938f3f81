// Loads and formats the prices of the device's store.
#pragma once

#include "platform/scene/task.h"

namespace Prices {

// Loads prices from the store, with the loading overlay shown.
Task<> Load(std::vector<std::string> productIds);

// Returns a product's price. Prices in yen always begin with "¥", whichever sign the store uses: "¥480".
// Other prices stay as the store formats them.
std::string Text(const std::string& productId);

}  // namespace Prices
