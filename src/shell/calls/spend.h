// For server calls that take something from the reader or give them something, and so must never happen
// twice:
//
//     const auto paid = co_await CommonWebRequest::Spend(
//         CairnConfig::API_POST_EXCHANGE_ITEM, {{"exchange_item_id", id}}, PaymentCheck::ByPoints(price));
//     if (!paid) co_return co_await Ask();  // nothing was paid: ask again, with the current price
//
// If the reply is lost, the app asks the server whether the payment went through. The reader can send it
// again only if it didn't, and if the price is still the same. They can't pay for anything else before this
// is clear. Calls that cost nothing, such as a like, need no PaymentCheck: they are repeated automatically,
// and the server recognises repeated calls by "retry_count" and sends its first reply again. Main thread
// only.
#pragma once

#include "shell/calls/common_web_request.h"

// Finds out whether a payment went through, if its reply was lost. Create this object before the payment,
// because it stores the reader's balance at that time.
struct PaymentCheck {
    enum class Result {
        NotPaid,
        Paid,
        OtherPrice,  // nothing was paid, and the price has changed
        Unclear,     // the reader's state doesn't show it, for example because hearts have expired
    };
    // Returns Paid if the payment went through, OtherPrice if it didn't and the price has changed, or else
    // NotPaid.
    static Result PaidIf(bool wentThrough, bool costsTheSame = true);
    static Result CompareBalance(int before, int now, int price);

    static PaymentCheck ByPoints(int price);  // paid if the points have dropped by this price
    static PaymentCheck ByHearts(int price);  // paid if the hearts have dropped by this price
    // Paid if points or hearts have dropped. Only for payments within a story.
    static PaymentCheck ByBalance();
    static PaymentCheck ByStory(int gstoryId);  // paid if the reader owns the story
    // Decides by the reader's state: loads it again, then calls `wentThrough`, which looks at User().
    static PaymentCheck ByReaderState(std::function<bool()> wentThrough);

    // The server call that tells whether the payment went through, for example by returning the number of
    // tickets. If `path` is empty, only the reader's state is loaded.
    std::string path;
    Json::Object fields;
    // Decides from the last reply whether the payment went through.
    std::function<Result(const Json::Value& data)> judgeReply;

    // Sends the payment only once, and doesn't report a failure: for callers with a fallback. After a
    // failure, the payment may still have gone through.
    bool isSingleAttempt = false;
};

// The result of CommonWebRequest::Spend. The reader's state is already up to date.
struct Payment {
    bool wentThrough = false;  // false: nothing was paid; with isSingleAttempt, this isn't certain
    Json::Tree data;           // the reply's data; null if the reply was lost
    explicit operator bool() const { return wentThrough; }
};

namespace CommonWebRequest {
// `loading`: show the loading panel during the call.
Task<Payment> Spend(std::string path, Fields fields, PaymentCheck proof = {}, bool loading = true);
}  // namespace CommonWebRequest
