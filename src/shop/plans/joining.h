// The steps after buying a monthly plan, in the shop or elsewhere.
#pragma once

#include "shell/purchases/purchases.h"

class Component;

namespace Joining {

// Reloads the reader's data. False if the call failed; the reader has been told.
Task<bool> RefreshUser();

// Tells the reader if the plan has expired or was restored. Call it after a successful purchase. If the plan
// begins with a free play of an event, opens the event, which ends `screen`.
Task<> ShowOutcome(Component& screen, Purchases::Result result);

}  // namespace Joining
