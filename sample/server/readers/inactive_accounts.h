// Accounts that weren't used for a year count as deleted, unless they have a plan. Their readers can restore
// them, with the stories and presents that they had.
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/catalogue.h"
#include "sample/server/users.h"

namespace Sample {

void SaveVisit(User& account, DateTime now);
bool IsDeleted(const User& account, const Catalogue& catalogue, DateTime now);
void Restore(User& account, DateTime now);

}  // namespace Sample
