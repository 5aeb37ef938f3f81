// Purchases in the device's store, from the tap to the delivery:
//
//     const Purchases::Result result = co_await Purchases::Buy(item.productId);
//     if (result == Purchases::Result::NORMAL) ShowBalances();
//
// The reader never pays twice, or for nothing: a paid purchase is registered with the server until the server
// has replied, if necessary in a later run. Main thread only.
#pragma once

#include "core/device/tc_purchase.h"

namespace Purchases {

using Result = Tacet::TcPurchase::PURCHASE_API_RESULT;

// Buys a product. Only one purchase runs at a time. Returns NONE if another one is running, or if the reader
// or the store has cancelled this one. The reader has been told about other failures. After success, their
// balance is up to date.
Task<Result> Buy(std::string productId);

// Returns the products that the store holds for the reader: paid and not used up, or running plans. Leaves
// out products that the server has refused in this run.
Task<std::vector<std::string>> FindOwned(std::vector<std::string> productIds);
// Returns products that are paid but not delivered. Checks `productIds`, and all products whose purchase was
// started on this device. Leaves out the same products as FindOwned.
Task<std::vector<std::string>> FindUnfinished(std::vector<std::string> productIds);
// Delivers a product that is already paid, and never buys anything. Returns NONE if it has been delivered in
// the meantime. The caller must tell the reader about ERROR_RECEIPT.
Task<Result> DeliverPaid(std::string productId);
// Delivers a monthly plan that is already running. Sends no price to the server, because nothing new is paid.
// With `canRetry`, the reader can retry after a failure.
Task<Result> RestorePlan(std::string productId, bool canRetry);

// Products that the reader has got in the device's store, outside this app. Promotions: gifts of the store.
// Rewards: products for the store's own points.
enum class StoreGift { Promotions, Rewards };
Task<> Redeem(StoreGift kind);

}  // namespace Purchases
