// Brings an account of the server to this device: its identity takes the place of the one that is here, and
// nothing of the former reader stays. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet::TcTransferUtility {

// With an account accepted, all of that is done already.
struct Outcome {
    bool accepted = false;
    Json::Tree data;  // the reply's
    TcHttpWebRequest::ErrorStatus error{};
};

// By the id and the password that the account was registered with.
Task<Outcome> StartTransfer(std::string privateCode, std::string password, std::string mail_address,
                            Json::Object postData = {}, Json::Object getData = {});
// By the account that the passport service has named.
Task<Outcome> StarttesseraTransfer(std::string tesseraUserId, Json::Object postData = {},
                                   Json::Object getData = {});

}  // namespace Tacet::TcTransferUtility
