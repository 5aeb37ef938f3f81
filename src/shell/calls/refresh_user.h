// The reader's own state anew: balances, purchases, plans, tickets. The server hears of the device each time.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/calls/reply_intake.h"

namespace CommonWebRequest {

Task<Json::Tree> RefreshUser();              // as Api
Task<Json::Tree> RefreshUserInBackground();  // in the background, and anew where they have paid meanwhile

// After an answer that was lost, and may have told of a new balance: in the background, until the server has
// said what it is, wherever a link has led the reader meanwhile.
void RefreshUntilAnswered(AccountSnapshot reader);
bool IsRefreshPending();  // until then

}  // namespace CommonWebRequest
