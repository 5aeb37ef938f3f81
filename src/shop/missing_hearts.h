// Tells readers that they have too few hearts for an answer, and asks what they would like to buy.
#pragma once

#include "shop/shop.h"

namespace Shop {

// The tab that they choose; nothing where they would rather not. `hasBeginnerSet`: the shop has one for them.
Task<std::optional<TAB>> TellOfMissingHearts(int needed, bool hasBeginnerSet = false);

}  // namespace Shop
