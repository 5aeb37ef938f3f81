// For calls that take something from the reader or give them something, and so must never count twice:
//
//     const auto paid = co_await CommonWebRequest::Spend(CairnConfig::API_POST_EXCHANGE_ITEM,
//                                                        {{"exchange_item_id", id}}, Proof::Balance());
//     if (!paid) co_return;  // nothing was taken, and the reader has been told why
//
// It is sent once. Where the answer is lost, the server is asked whether the call counted; only if it didn't,
// the reader may send it again. What costs nothing, such as a like, needs no proof: it comes again by itself,
// and the server, which knows it by its "retry_count", gives its first answer again. Main thread only.
#pragma once

#include "shell/calls/common_web_request.h"

// How the server shows afterwards that a call counted. Made before the call, as it notes what was there.
struct Proof {
    static Proof Balance();                                 // there are fewer points or hearts
    static Proof Story(int gstoryId);                       // it is among those bought
    static Proof Reader(std::function<bool()> hasCounted);  // the reader's state says it otherwise

    // Or any other call, such as one that counts tickets, and what its reply's data say then.
    std::string path;
    Json::Object fields;
    std::function<bool(const Json::Value& data)> hasCounted;
};

struct Payment {
    bool hasCounted = false;
    Json::Tree data;  // the reply's; null where that was lost, but the reader's state is up to date
    explicit operator bool() const { return hasCounted; }
};

namespace CommonWebRequest {
Task<Payment> Spend(std::string path, Fields fields, Proof proof = {}, bool loading = true);
}
