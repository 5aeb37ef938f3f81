// Purchases in the device's shop, registered with the app's server:
//
//     const auto purchase = co_await Tacet::TcPurchase::StartPurchase(item.productId, {{"pf_price", price}});
//
// One operation runs at a time: another one that is asked for meanwhile gives nothing. It ends with the
// object whose task waits for it. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"
#include "platform/device/billing.h"

namespace Tacet::TcPurchase {

inline constexpr int PLUGIN_STATE_SUCCESS = Billing::kSuccess;  // any other status is the shop's error
inline constexpr int PLUGIN_STATE_SILENT = -2;  // it hasn't answered: what was paid isn't lost

enum class PURCHASE_API_RESULT {
    NONE,           // the server wasn't asked
    NORMAL,         // the reader has what they bought
    SUB_NORMAL,     // they had it already
    ERROR_RECEIPT,  // the server refused the receipt
    ERROR_CORE,     // the server couldn't be asked: the next purchase of this product tries again
};

template <class Value>
struct Answer {
    int status = PLUGIN_STATE_SUCCESS;
    Value value{};
};

struct Purchase {
    int status = PLUGIN_STATE_SUCCESS;
    PURCHASE_API_RESULT result = PURCHASE_API_RESULT::NONE;
    std::optional<ApiResponseInfo> reply;  // the server's
    std::string receipt;                   // the shop's
};

bool IsBusy();

// What the shop says of each product; a blank object for one that it doesn't have. With `useCache`, it is
// asked only when something new is among them.
Task<std::optional<Answer<Billing::Products>>> GetProducts(std::vector<std::string> productIds,
                                                           bool useCache);
// Which of them have been paid for, but never registered with the server.
Task<std::optional<Answer<Billing::Owned>>> CheckPurchased(std::vector<std::string> productIds);
// Also for a product that has been paid for already. Nothing where there is no user yet.
Task<std::optional<Purchase>> StartPurchase(std::string productId, Json::Object addApiParam = {});
// Only its second half, for a purchase that the server hasn't answered. The shop isn't asked again.
Task<Purchase> Register(std::string productId, std::string receipt, Json::Object addApiParam, int retryCount);

}  // namespace Tacet::TcPurchase
