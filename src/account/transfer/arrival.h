// What all ways to bring an account to this device share.
#pragma once

#include "account/transfer/tc_transfer_utility.h"

namespace Arrival {

struct Outcome {
    bool accepted = false;
    Json::Tree data;  // the reply's
    Tacet::TcHttpWebRequest::ErrorStatus error{};
};
// Runs a transfer; the reader sees that the app is busy.
using Transfer = std::function<Task<>(Tacet::TcTransferUtility::Callback callback)>;
Task<Outcome> Wait(Transfer transfer);
Task<Outcome> WaitForPassword(std::string id, std::string password);

// Tells the reader that the account is here, and begins with it.
Task<> Begin();

}  // namespace Arrival
