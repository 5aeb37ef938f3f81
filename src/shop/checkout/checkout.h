// Starts purchases, unless they would exceed the reader's monthly limit.
#pragma once

#include "shell/purchases/purchases.h"
#include "shop/data/shop_items.h"

namespace Checkout {

// True if a payment of `price` yen would stay within the reader's monthly limit. Otherwise tells them.
bool CheckMonthlyLimit(int price);

// Which events are reported after a successful purchase: custom plans have their own.
enum class Report { Usual, CustomPlan };
// Charges the reader through the device's store, and delivers the item. `price` in yen.
Task<Purchases::Result> Buy(std::string productId, int price, Report report = Report::Usual);

// Delivers a purchase that has already been paid, so the monthly limit doesn't apply.
Task<Purchases::Result> DeliverPaidPurchase(std::string productId);

}  // namespace Checkout
