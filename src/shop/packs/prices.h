// Prices as the shop shows them.
#pragma once

#include "platform/scene/task.h"

namespace Prices {

// Asks the store. The reader sees that this takes its time.
Task<> Load(std::vector<std::string> productIds);

// "¥480": stores write the sign in two ways. What stands for an unknown price has none.
std::string Text(const std::string& productId);

}  // namespace Prices
