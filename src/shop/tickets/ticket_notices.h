// Messages about reading tickets that are running or unused.
#pragma once

#include "interfaces/shop.h"

namespace TicketNotices {

// Warns the reader about tickets that are running or unused, before they buy one. False if they have to wait
// or decide not to buy.
Task<bool> AskBeforePurchase();

}  // namespace TicketNotices
