// What follows on the purchase of a monthly plan, wherever it was bought.
#pragma once

#include "shell/purchases/purchases.h"

class Component;

namespace Joining {

// The reader's state anew. False when the server didn't say: they have been told.
Task<bool> RefreshUser();

// Shows what has come of a purchase that went through. `screen` may end with it: some plans begin with a free
// draw.
Task<> Welcome(Component& screen, Purchases::Result result);

}  // namespace Joining
