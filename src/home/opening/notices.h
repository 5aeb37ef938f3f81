// Short messages of the welcome: what the reader has got or lost since the last visit.
#pragma once

#include "interfaces/shop.h"

namespace WelcomeNotices {

Task<> TellOfExchangedItems();                           // in the device's store
void TellOfPlanRenewals();                               // a monthly plan has gone on
Task<> TellOfEndedTickets(TicketNotices::Telling when);  // to read without paying
void CheckBirthdayMessages();  // in the reader's room: the footer shows whether there is a new one

}  // namespace WelcomeNotices
