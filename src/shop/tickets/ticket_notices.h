// What readers are told of tickets that run or wait to be used.
#pragma once

#include "interfaces/shop.h"

namespace TicketNotices {

// Before another ticket is bought. False: it had better wait.
Task<bool> AskBeforePurchase();

}  // namespace TicketNotices
