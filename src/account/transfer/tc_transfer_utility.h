// Transfers an account to this device. It replaces the current account, and all data of the previous reader
// is deleted. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet::TcTransferUtility {

// The result of a transfer. If `accepted` is true, the transfer is complete.
struct Outcome {
    bool accepted = false;
    Json::Tree data;                        // the server's reply
    TcHttpWebRequest::ErrorStatus error{};  // why the call failed; None if it didn't
};

// Transfers the account that was registered with this ID and password. `postData` and `getData` add fields to
// the call's body and URL.
Task<Outcome> StartTransfer(std::string privateCode, std::string password, std::string mail_address,
                            Json::Object postData = {}, Json::Object getData = {});
// Transfers the account that is linked to this passport account.
Task<Outcome> StarttesseraTransfer(std::string tesseraUserId, Json::Object postData = {},
                                   Json::Object getData = {});

}  // namespace Tacet::TcTransferUtility
