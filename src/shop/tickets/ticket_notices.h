#pragma once

#include "doors/shop.h"

namespace TicketNotices {

// Before another ticket is bought, while one runs or waits to be used. False: it had better wait.
Task<bool> AskBeforePurchase();

}  // namespace TicketNotices
