// Messages about reading tickets that are running or unused.
#pragma once

#include "interfaces/shop.h"

namespace TicketNotices {

// Call it before a ticket is bought. False if the reader has to wait or decides not to buy.
Task<bool> AskBeforePurchase();

}  // namespace TicketNotices
