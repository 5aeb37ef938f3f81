// Accounts that nobody has used for a year are deleted, unless a plan goes on. Their readers can have them
// back, with the stories that they own and what waits in their gift box.
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/catalogue.h"
#include "sample/server/users.h"

namespace Sample {

void NoteVisit(User& account, DateTime now);
bool IsDeleted(const User& account, const Catalogue& catalogue, DateTime now);
void Restore(User& account, DateTime now);

}  // namespace Sample
