// Short messages when the home opens: what the reader has got or lost since the last visit.
#pragma once

#include "interfaces/shop.h"

namespace HomeOpeningNotices {

Task<> ShowExchangedItems();  // items that the reader got for points of their app store
void ShowPlanRenewals();      // tells the reader if their monthly plan was renewed
Task<> ShowExpiredTickets(TicketNotices::Frequency when);  // tickets for free reading that have expired
void UpdateBirthdayMessageBadge();  // updates the footer's badge for birthday messages in the reader's room

}  // namespace HomeOpeningNotices
