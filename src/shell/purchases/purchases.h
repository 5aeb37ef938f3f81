// Buying in the device's store, from the tap to what the reader gets for it:
//
//     const Purchases::Result result = co_await Purchases::Buy(item.productId);
//     if (result == Purchases::Result::NORMAL) ShowBalances();
//
// Nobody pays twice, or for nothing: what the store has been paid for is registered with the server until
// that has answered, in this run or a later one. Main thread only.
#pragma once

#include "core/device/tc_purchase.h"

namespace Purchases {

using Result = Tacet::TcPurchase::PURCHASE_API_RESULT;

// One runs at a time: NONE for another that is begun meanwhile, and for one that the reader or the store has
// called off. Other failures have been told. After success the reader's balances are up to date.
Task<Result> Buy(std::string productId);

// Those of them that the store holds for the reader: paid and not used up, or plans that go on.
Task<std::vector<std::string>> FindOwned(std::vector<std::string> productIds);
// Those that are paid and not delivered: of these products, and of all that were begun on this device. What
// the server has refused in this run isn't among them.
Task<std::vector<std::string>> FindUnfinished(std::vector<std::string> productIds);
// Delivers one of them. NONE when that has happened meanwhile: nothing is ever bought here. The caller tells
// of ERROR_RECEIPT.
Task<Result> Finish(std::string productId);
// The same for a plan that goes on: the server hears of no price, as nothing is paid anew. `asks`: a failure
// is put to the reader, who may try again.
Task<Result> Restore(std::string productId, bool asks);

// What the reader has bought, or been given, in the store itself.
enum class Outside { Promotions, Rewards };
Task<> Redeem(Outside kind);

}  // namespace Purchases
