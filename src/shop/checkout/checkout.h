// The shop's till. No purchase passes it that would exceed what the reader may spend in a month.
#pragma once

#include "shell/purchases/purchases.h"
#include "shop/data/shop_items.h"

namespace Checkout {

// Tells the reader when it can't be.
bool Allows(int price);  // yen

// What is reported of a purchase that has gone through: that of a plan with a bonus has events of its own.
enum class Report { Usual, CustomPlan };
Task<Purchases::Result> Buy(std::string productId, int price, Report report = Report::Usual);

// The same for one that was paid before. The limit doesn't count any more.
Task<Purchases::Result> Finish(std::string productId);

}  // namespace Checkout
