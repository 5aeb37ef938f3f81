// Opens pages of the server when the reader opens the home.
#pragma once

#include "platform/scene/task.h"

namespace HomeOpeningPages {

// Opens the pages in the home's data, one after another. Each has a minimum interval in hours.
Task<> ShowStartPages();

// Open pages with offers, if there are any for this reader. The first two don't open on the first visit in a
// run of the app. The last two open only once for each reader.
Task<> ShowBeginnerSet();   // offers for beginners
Task<> ShowPlans();         // monthly plans
Task<> ShowPassportShop();  // a shop for readers with a passport account

// Whether this many hours have passed between two server times, which are in seconds. Rounds to the nearest
// hour.
bool HaveHoursPassed(int hours, std::int64_t from, std::int64_t to);

}  // namespace HomeOpeningPages
