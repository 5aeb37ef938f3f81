// For calls that take something from the reader or give them something, and so must never count twice:
//
//     const auto paid = co_await CommonWebRequest::Spend(CairnConfig::API_POST_EXCHANGE_ITEM,
//                                                        {{"exchange_item_id", id}}, Proof::Points(price));
//     if (!paid) co_return co_await Ask();  // nothing was taken: the question comes anew, with today's price
//
// It is sent once. Where the answer is lost, the server is asked whether the call counted; only if it didn't,
// and costs what the reader has read, they may send it again. Nor is anything paid below a balance that an
// earlier lost answer has changed. What costs nothing, such as a like, needs no proof: it comes again by
// itself, and the server, which knows it by its "retry_count", gives its first answer again. Main thread
// only.
#pragma once

#include "shell/calls/common_web_request.h"

// How the server shows afterwards whether a call counted. Made before the call, as it notes what was there.
struct Proof {
    enum class Finding {
        NotPaid,
        Paid,
        OtherPrice,  // nothing was paid, and it costs something else than the reader has read
        Unclear,     // the balance tells nothing: hearts have expired meanwhile, say
    };
    static Finding PaidIf(bool hasCounted, bool costsTheSame = true);
    static Finding PaidFrom(int before, int now, int price);

    static Proof Points(int price);  // exactly so many are gone
    static Proof Hearts(int price);
    static Proof Balance();            // any are gone: only within a story, which a doubt would end
    static Proof Story(int gstoryId);  // it is among those bought
    static Proof Reader(std::function<bool()> hasCounted);  // the reader's state says it otherwise

    // Or any other call, such as one that counts tickets, and what its reply's data say then. The reader's
    // state is up to date by then.
    std::string path;
    Json::Object fields;
    std::function<Finding(const Json::Value& data)> find;

    // For a caller who has another way where the call fails: nobody hears of that, it isn't sent again, and
    // may have counted.
    bool isForOneTry = false;
};

struct Payment {
    bool hasCounted = false;  // otherwise nothing was taken, unless the call was for one try
    Json::Tree data;          // the reply's; null where that was lost, but the reader's state is up to date
    explicit operator bool() const { return hasCounted; }
};

namespace CommonWebRequest {
Task<Payment> Spend(std::string path, Fields fields, Proof proof = {}, bool loading = true);
}
