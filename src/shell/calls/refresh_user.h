// Loads the reader's state again: balances, purchases, plans, tickets. Each call also sends data about the
// device.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/calls/reply_processor.h"

namespace CommonWebRequest {

Task<Json::Tree> RefreshUser();              // after a failure, the reader can retry
Task<Json::Tree> RefreshUserInBackground();  // shows no popups

// Loads the reader's state again and again, until the server has sent it. Call it after a lost reply that may
// have contained a new balance. Runs in the background, on any screen.
void RefreshUntilAnswered(AccountSnapshot reader);
bool IsRefreshPending();  // true while RefreshUntilAnswered runs

}  // namespace CommonWebRequest
