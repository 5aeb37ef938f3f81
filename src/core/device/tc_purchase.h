// Purchases in the device's store, registered with the app's server:
//
//     const auto purchase = co_await Tacet::TcPurchase::StartPurchase(item.productId, {{"pf_price", price}});
//
// Only one operation with the store runs at a time; a second one returns nothing. If the object whose task
// waits for an operation is destroyed, the app stops waiting, but the store may still complete the purchase.
// Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"
#include "platform/device/billing.h"

namespace Tacet::TcPurchase {

// Values of `status`, which can also be an error of the store.
inline constexpr int PLUGIN_STATE_SUCCESS = Billing::kSuccess;
inline constexpr int PLUGIN_STATE_SILENT = -2;  // the store hasn't answered; a payment isn't lost

// How the server has registered a purchase.
enum class PURCHASE_API_RESULT {
    NONE,           // the server wasn't called
    NORMAL,         // the reader has what they bought
    SUB_NORMAL,     // the reader already had the product
    ERROR_RECEIPT,  // the server refused the receipt
    ERROR_CORE,     // the call failed: the next purchase of this product tries again
};

template <class Value>
struct Answer {
    int status = PLUGIN_STATE_SUCCESS;
    Value value{};
};

struct Purchase {
    int status = PLUGIN_STATE_SUCCESS;
    PURCHASE_API_RESULT result = PURCHASE_API_RESULT::NONE;
    std::optional<ApiResponseInfo> reply;
    std::string receipt;
};

bool IsBusy();  // true while an operation with the store runs

// Returns the store's data of each product; an empty object if the store doesn't know the product. With
// `useCache`, the store is only asked if a product isn't in the cache.
Task<std::optional<Answer<Billing::Products>>> GetProducts(std::vector<std::string> productIds,
                                                           bool useCache);
// Tells for each product whether it was paid for, but never registered with the server.
Task<std::optional<Answer<Billing::Ownership>>> CheckPurchased(std::vector<std::string> productIds);
// Buys a product and registers it, with the additional fields `addApiParam`. If it is already paid for, the
// reader doesn't pay again. Also returns nothing if there is no user id yet.
Task<std::optional<Purchase>> StartPurchase(std::string productId, Json::Object addApiParam = {});
// Registers a paid purchase with the server, without asking the store. StartPurchase() does this itself; call
// it again if the server hasn't answered.
Task<Purchase> Register(std::string productId, std::string receipt, Json::Object addApiParam, int retryCount);

}  // namespace Tacet::TcPurchase
