/*
 * Turns the store's callbacks into tasks that can be awaited, and lets one operation run at a
 * time. Each operation takes the lock, gives the store a callback from Pending and waits for the
 * answer frame by frame. StartPurchase() then goes on to Register(), which sends the receipt to
 * the server and lets Settle() decide whether the purchase is finished in the store. Register()
 * takes no lock itself, so it can run while StartPurchase() holds it.
 */
#include "core/device/tc_purchase.h"

#include "core/json/field.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/log.h"
#include "platform/scene/clock.h"
#include "platform/scene/task_lock.h"

namespace Tacet::TcPurchase {

namespace {

enum GiveStatus { GIVE_SUCCESS = 1, GIVE_USED = 2, GIVE_OTHERS = 3 };

// In seconds. Purchases get more time, because some stores don't report that the reader is still deciding.
constexpr double kStoreTimeout = 10, kPurchaseTimeout = 300;

RunState<bool> isBusy;
RunState<Billing::Products> cacheProducts;

void Note(std::string_view text) { Log::Info("{}{}", Core::TcConfig::TACET_DEBUG_LOG_HEADER, text); }

bool IsRefused(const TaskLock& place) {
    if (!place.HasLock()) Note("double request");
    return !place.HasLock();
}

// Waits for the store's answer. It is shared, because it may arrive after the waiting task has ended.
template <class Value>
class Pending {
public:
    Billing::Answer<Value> Take() const {
        return [answer = answer_](int status, Value value) { *answer = {status, std::move(value)}; };
    }
    Task<Answer<Value>> Wait(double timeout = kStoreTimeout) const {
        // A local copy, so that the coroutine doesn't need `this` after it has been suspended.
        const auto answer = answer_;
        double end = Clock::Now() + timeout;
        while (!*answer && Clock::Now() < end) {
            co_await NextFrame{};
            // The time only runs while no dialog is open. If a dialog closes after 60 seconds, a
            // timeout of 10 seconds ends the wait about 70 seconds after the start.
            if (Service<Billing>().IsDialogOpen()) end = Clock::Now() + timeout;
        }
        if (!*answer) Note("the store doesn't answer");
        // The value is empty in this case. An answer that comes later is stored, but nobody reads
        // it.
        co_return answer->value_or(Answer<Value>{PLUGIN_STATE_SILENT});
    }

private:
    std::shared_ptr<std::optional<Answer<Value>>> answer_ = std::make_shared<std::optional<Answer<Value>>>();
};

// Ends the purchase in the store if the reader has the product or the receipt is outdated. Otherwise, the
// server may still give the product to the reader.
PURCHASE_API_RESULT Settle(const ApiResponseInfo& reply, const std::string& productId) {
    // Without a usable reply, the delivery isn't confirmed, so the purchase stays open in the
    // store.
    if (!reply.result || !reply.data) {
        Note("API request error");
        return PURCHASE_API_RESULT::ERROR_CORE;
    }
    Json::Reader receipt(*reply.data, "purchase");
    // A missing status becomes 0, which is none of the GiveStatus values.
    const int status = receipt.Optional("give_status").Or(0);
    const std::string product = receipt.Optional("product_id").Or(productId);
    const bool isGiven = status == GIVE_SUCCESS || status == GIVE_USED || status == GIVE_OTHERS;
    // Status 1 confirms and returns NORMAL; 2 and 3 confirm and return SUB_NORMAL. Status 0
    // returns ERROR_RECEIPT, and confirms only if the receipt is old.
    if (isGiven || receipt.Optional("is_old_receipt").Or(false))
        Service<Billing>().ConfirmDelivery(product, true);
    if (!isGiven) return PURCHASE_API_RESULT::ERROR_RECEIPT;
    return status == GIVE_SUCCESS ? PURCHASE_API_RESULT::NORMAL : PURCHASE_API_RESULT::SUB_NORMAL;
}

}  // namespace

bool IsBusy() { return isBusy; }

Task<std::optional<Answer<Billing::Products>>> GetProducts(std::vector<std::string> productIds,
                                                           bool useCache) {
    const TaskLock place(isBusy);
    if (IsRefused(place)) co_return std::nullopt;
    const auto isKnown = [](const std::string& id) { return cacheProducts->contains(id); };
    // A single unknown product is enough to ask the store for the whole list again.
    if (!useCache || !std::ranges::all_of(productIds, isKnown)) {
        const Pending<Billing::Products> pending;
        Service<Billing>().GetProducts(productIds, pending.Take());
        Answer<Billing::Products> found = co_await pending.Wait();
        // A failure leaves the cache unchanged.
        if (found.status != PLUGIN_STATE_SUCCESS) co_return Answer<Billing::Products>{found.status};
        // A product that the store didn't return gets an entry too, so later calls with `useCache`
        // don't ask for it again.
        for (const std::string& id : productIds) (*cacheProducts)[id] = found.value[id];
    }
    Answer<Billing::Products> answer;
    for (const std::string& id : productIds) answer.value[id] = (*cacheProducts)[id];
    co_return answer;
}

Task<std::optional<Answer<Billing::Ownership>>> CheckPurchased(std::vector<std::string> productIds) {
    const TaskLock place(isBusy);
    if (IsRefused(place)) co_return std::nullopt;
    const Pending<Billing::Ownership> pending;
    Service<Billing>().CheckPurchased(productIds, pending.Take());
    co_return co_await pending.Wait();
}

Task<std::optional<Purchase>> StartPurchase(std::string productId, Json::Object addApiParam) {
    const TaskLock place(isBusy);
    if (IsRefused(place)) co_return std::nullopt;
    const std::string uid = TcPermanentData::GetData(TcPermanentData::KEY::UID);
    // Checked before the reader pays, because the store gets the user id with the purchase.
    if (uid.empty()) {
        Note("UID Not Found");
        co_return std::nullopt;
    }
    const Pending<std::string> pending;
    Service<Billing>().Buy(productId, uid, pending.Take());
    const Answer<std::string> receipt = co_await pending.Wait(kPurchaseTimeout);
    // The server hasn't been called here, so `result` stays NONE and `reply` is empty.
    if (receipt.status != PLUGIN_STATE_SUCCESS) co_return Purchase{receipt.status};
    // The lock is held until the server's reply has been handled, so no other store operation
    // starts in between.
    co_return co_await Register(std::move(productId), receipt.value, std::move(addApiParam), 0);
}

Task<Purchase> Register(std::string productId, std::string receipt, Json::Object addApiParam,
                        int retryCount) {
    // Replaces any "purchase_data" that the caller has put into the fields.
    addApiParam["purchase_data"] = receipt;
    const ApiRequestInfo call(TcAppConfig::PURCHASE_API, std::move(addApiParam));
    const ApiResponseInfo reply = co_await Send(call, retryCount);
    // The status here only speaks for the store. It is a success even if the server refused the
    // receipt, so callers must check `result` as well.
    co_return Purchase{PLUGIN_STATE_SUCCESS, Settle(reply, productId), reply, std::move(receipt)};
}

}  // namespace Tacet::TcPurchase
