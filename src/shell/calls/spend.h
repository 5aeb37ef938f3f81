// For calls that take something from the reader or give them something, and so must never count twice:
//
//     const auto paid = co_await CommonWebRequest::Spend(
//         CairnConfig::API_POST_EXCHANGE_ITEM, {{"exchange_item_id", id}}, PaymentCheck::Points(price));
//     if (!paid) co_return co_await Ask();  // nothing was taken: the question comes anew, with today's price
//
// The call is sent once. If the answer is lost, the server is asked whether it counted; only if it didn't, at
// the price that was shown, can the reader send it again. Nor is anything paid before earlier lost answers
// are cleared up. Calls that cost nothing, such as a like, need no proof: they are repeated by themselves,
// and the server, which knows them by "retry_count", repeats its first answer. Main thread only.
#pragma once

#include "shell/calls/common_web_request.h"

// How to find out afterwards whether a call counted. Create it before the call: it notes the state then.
struct PaymentCheck {
    enum class Finding {
        NotPaid,
        Paid,
        OtherPrice,  // nothing was paid, and the price has changed
        Unclear,     // the balance doesn't show it: hearts have expired since, say
    };
    static Finding PaidIf(bool hasCounted, bool costsTheSame = true);
    static Finding PaidFrom(int before, int now, int price);

    static PaymentCheck Points(int price);  // the balance is lower by this price
    static PaymentCheck Hearts(int price);
    static PaymentCheck Balance();  // it is lower at all: only within a story, which Unclear would end
    static PaymentCheck Story(int gstoryId);  // it is among those bought
    // Something else in the reader's state shows it.
    static PaymentCheck Reader(std::function<bool()> hasCounted);

    // Or another call, such as one that counts tickets: `find` checks its reply, when the reader's state is
    // already up to date.
    std::string path;
    Json::Object fields;
    std::function<Finding(const Json::Value& data)> find;

    // For callers with a fallback: a failed call isn't shown or repeated, and may still have counted.
    bool isForOneTry = false;
};

struct Payment {
    bool hasCounted = false;  // false: nothing was taken; unknown with isForOneTry
    Json::Tree data;          // the reply's; null where that was lost, but the reader's state is up to date
    explicit operator bool() const { return hasCounted; }
};

namespace CommonWebRequest {
Task<Payment> Spend(std::string path, Fields fields, PaymentCheck proof = {}, bool loading = true);
}
