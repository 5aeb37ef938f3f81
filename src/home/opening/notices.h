// Short messages when the home opens: what the reader has got or lost since the last visit.
#pragma once

#include "interfaces/shop.h"

namespace HomeOpeningNotices {

Task<> ShowExchangedItems();  // tells the reader that they got items for their app store points
void ShowPlanRenewals();      // monthly plans that were renewed
Task<> ShowExpiredTickets(TicketNotices::Frequency when);  // expired tickets for reading without paying
void UpdateBirthdayMessageBadge();  // updates the footer's badge for birthday messages in the reader's room

}  // namespace HomeOpeningNotices
