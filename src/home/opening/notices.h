// Short messages when the home opens: what the reader has got or lost since the last visit.
#pragma once

#include "interfaces/shop.h"

namespace HomeOpeningNotices {

Task<> ShowExchangedItems();  // items that the reader got for points of their app store
void ShowPlanRenewals();
Task<> ShowExpiredTickets(TicketNotices::Frequency when);
void UpdateBirthdayMessageBadge();  // in the footer

}  // namespace HomeOpeningNotices
