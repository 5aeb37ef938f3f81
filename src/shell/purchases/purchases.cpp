#include "shell/purchases/purchases.h"

#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"
#include "platform/scene/task_lock.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/refresh_user.h"
#include "shell/calls/reply_processor.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/purchases/store_prices.h"
#include "shell/resident/non_cancellable.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/store_items.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

namespace {

using namespace Tacet::TcPurchase;
using Purchases::Result;

RunState<bool> isBuying;
ReaderState<std::set<std::string>> refused;  // products that the server has refused in this run
ReaderState<bool> hasAsked;                  // the reader was asked in this run to retry a delivery

// The key under which started purchases are stored: product id -> the price that the reader saw. It contains
// the reader's id, because another reader may use this device before a purchase is finished.
std::string Key() {
    return "BEGUN_PURCHASES_" + Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID);
}
Json::Object Begun() {
    const Json::Tree notes = Json::Parse(Preferences::GetText(Key()));
    return notes && notes->is_object() ? Json::Object(notes->get_object(), {}) : Json::Object();
}
void Keep(const Json::Object& notes) { Preferences::Set(Key(), boost::json::serialize(notes)); }
// Stores that a purchase has begun. Call it before the store is asked, because the app may end at any moment.
void Note(const std::string& productId) {
    Json::Object notes = Begun();
    notes[productId] = StorePrices::Of(productId);
    Keep(notes);
}
void Forget(const std::string& productId) {
    Json::Object notes = Begun();
    if (notes.erase(productId) > 0) Keep(notes);
}
Json::Object ReceiptFields(const std::string& productId) {
    const Json::Object notes = Begun();
    const Json::Value* price = notes.if_contains(productId);
    return {{"pf_price", price ? Json::TextOf(*price) : StorePrices::Of(productId)}};
}

Task<> StoreIsFree() {
    return Until([] { return !IsBusy(); });
}

bool IsDelivered(const Purchase& purchase) {
    return purchase.result == Result::NORMAL || purchase.result == Result::SUB_NORMAL;
}

// True if the purchase is finished: it was delivered, or the server has refused its receipt as old.
bool IsForGood(const Purchase& purchase) {
    if (IsDelivered(purchase)) return true;
    if (purchase.result != Result::ERROR_RECEIPT) return false;
    Json::Reader receipt(*purchase.reply->data, "purchase");
    return receipt.Optional("is_old_receipt").Or(false);
}

// The reader has paid, so they are told about every failure, even if the reply isn't from our server, but for
// example from a hotel's login page.
Tacet::ApiErrorInfo FailureOf(const Purchase& purchase) {
    using enum Tacet::TcHttpWebRequest::ErrorStatus;
    Tacet::ApiErrorInfo error = purchase.reply->errorInfo;
    if (error.errorStatus == None) error.errorStatus = Timeout;
    return error;
}

// Updates the app's state after a purchase. Does nothing if the buyer isn't signed in any more: they are told
// when they return.
void Take(const std::string& productId, const Purchase& purchase, const AccountSnapshot& account) {
    if (account.HasChanged()) return;
    if (IsDelivered(purchase)) {
        refused->erase(productId);
        UserDao::CheckCommonUserData(*purchase.reply->data);
    }
    if (purchase.result == Result::ERROR_RECEIPT) refused->insert(productId);
    if (purchase.result == Result::ERROR_CORE) CommonWebRequest::RefreshUntilAnswered(account);
    if (IsForGood(purchase)) Forget(productId);
}

// Runs a purchase in the device's store, and updates the app's state. The caller can't do this, because a
// link may take the reader to another screen while they pay.
Task<std::optional<Purchase>> Pay(std::string productId, Json::Object fields) {
    const AccountSnapshot account;
    std::optional<Purchase> purchase = co_await StartPurchase(productId, std::move(fields));
    if (purchase) Take(productId, *purchase, account);
    co_return purchase;
}

// Asks the reader to retry a failed delivery, until the server has replied or they give up. Sends the same
// receipt each time.
Task<Result> Settle(std::string productId, Json::Object fields, Purchase purchase, bool showsLoading) {
    const AccountSnapshot account;
    CallOverlay overlay(showsLoading);
    for (int timesSent = 1; purchase.result == Result::ERROR_CORE; ++timesSent) {
        *hasAsked = true;
        const bool isAgain = co_await CommonWebRequest::CheckErrorInfoAction(FailureOf(purchase), 0);
        if (!isAgain) co_return purchase.result;
        overlay.KeepVisible();
        purchase = co_await Register(productId, purchase.receipt, fields, timesSent);
        Take(productId, purchase, account);
        overlay.Hide();
    }
    co_return purchase.result;
}

Task<std::optional<Answer<Billing::Ownership>>> AskStore(std::vector<std::string> productIds) {
    co_await StoreIsFree();
    co_return co_await CheckPurchased(std::move(productIds));
}

Task<Result> Deliver(std::string productId, Json::Object fields, bool showsLoading, bool canRetry) {
    CallOverlay overlay(showsLoading);
    overlay.KeepVisible();
    // Nothing may run between FindOwned and Pay: if another task finished the purchase there, the store would
    // sell the product again.
    const std::vector<std::string> one(1, productId);
    const std::vector<std::string> owned = co_await Purchases::FindOwned(one);
    if (owned.empty()) co_return Result::NONE;
    const std::optional<Purchase> purchase = co_await NonCancellable(Pay(productId, fields));
    overlay.Hide();
    if (!purchase) co_return Result::NONE;
    if (!canRetry) co_return purchase->result;
    co_return co_await Settle(productId, fields, *purchase, showsLoading);
}

std::vector<std::string> PaidOnes(const std::vector<std::string>& productIds,
                                  const std::optional<Answer<Billing::Ownership>>& answer) {
    std::vector<std::string> paid;
    if (!answer || answer->status != PLUGIN_STATE_SUCCESS) return paid;
    for (const std::string& id : productIds) {
        const auto found = answer->value.find(id);
        if (found != answer->value.end() && found->second && !refused->contains(id)) paid.push_back(id);
    }
    return paid;
}

}  // namespace

Task<Result> Purchases::Buy(std::string productId) {
    const TaskLock place(isBuying);
    if (!place.HasLock()) co_return Result::NONE;
    CallOverlay overlay;
    overlay.KeepVisible();
    co_await StoreIsFree();
    Note(productId);
    const Json::Object fields = ReceiptFields(productId);
    const std::optional<Purchase> purchase = co_await NonCancellable(Pay(productId, fields));
    overlay.Hide();
    if (!purchase) co_return Result::NONE;
    const Result result = co_await Settle(productId, fields, *purchase, true);
    if (result == Result::ERROR_RECEIPT) {
        co_await CommonPopupManager::Tell(Message::ApiErrorPurchase);
        co_await CommonSceneManager::LoadScene(SceneName::TopScene);
    }
    co_return result;
}

Task<std::vector<std::string>> Purchases::FindOwned(std::vector<std::string> productIds) {
    const std::optional<Answer<Billing::Ownership>> answer = co_await AskStore(productIds);
    co_return PaidOnes(productIds, answer);
}

Task<std::vector<std::string>> Purchases::FindUnfinished(std::vector<std::string> productIds) {
    // Blocks the screen, so that the reader buys nothing in the meantime: the monthly limit doesn't count
    // purchases that are paid but not delivered yet.
    CallOverlay overlay;
    overlay.Show();
    co_await StoreIsFree();
    const Json::Object begun = Begun();
    for (const auto& [id, price] : begun) {
        if (std::ranges::find(productIds, std::string_view(id)) == productIds.end())
            productIds.emplace_back(id);
    }
    if (productIds.empty()) co_return productIds;
    const std::optional<Answer<Billing::Ownership>> answer = co_await CheckPurchased(productIds);
    if (answer && answer->status == PLUGIN_STATE_SUCCESS) {
        for (const auto& [id, price] : begun) {
            const auto owned = answer->value.find(std::string(id));
            if (owned == answer->value.end() || !owned->second) Forget(id);  // it was never paid
        }
    }
    co_return PaidOnes(productIds, answer);
}

Task<Result> Purchases::DeliverPaid(std::string productId) {
    return Deliver(productId, ReceiptFields(productId), true, true);
}

Task<Result> Purchases::RestorePlan(std::string productId, bool canRetry) {
    return Deliver(std::move(productId), {}, true, canRetry);
}

Task<> Purchases::Redeem(StoreGift kind) {
    SessionData::Set(SessionDataKey::GOOGLE_PLAY_POINTS_POPUP, false);
    const std::vector<StoreItemDto>& rewards = GooglePlayPointsDao::ItemList;
    const bool isAtStart = kind == StoreGift::Promotions;
    std::vector<std::string> ids;
    for (const StoreItemDto& item : isAtStart ? *PlatformPriceDao::ItemList : rewards)
        ids.push_back(item.productId);
    if (ids.empty()) co_return;
    co_await StorePrices::Load(ids);
    const std::vector<std::string> owned = co_await FindOwned(ids);
    bool isAnyRefused = false;
    for (const std::string& id : owned) {
        const Result result = co_await Deliver(id, ReceiptFields(id), isAtStart, !*hasAsked);
        const bool isReward = std::ranges::find(rewards, id, &StoreItemDto::productId) != rewards.end();
        isAnyRefused |= result == Result::ERROR_RECEIPT;
        if (result == Result::NORMAL && isReward)
            SessionData::Set(SessionDataKey::GOOGLE_PLAY_POINTS_POPUP, true);
    }
    if (!isAnyRefused) co_return;
    co_await CommonPopupManager::Tell(Message::ApiErrorUnknown);
    co_await CommonSceneManager::LoadScene(SceneName::TopScene);
}
