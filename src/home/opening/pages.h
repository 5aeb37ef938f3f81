// Opens web pages that the server wants to show when the home opens.
#pragma once

#include "platform/scene/task.h"

namespace HomeOpeningPages {

// Opens the pages in the home's data, one after another. Each has a minimum interval in hours.
Task<> ShowStartPages();

// These functions open a page with offers, or do nothing if there is none for this reader.
Task<> ShowBeginnerSet();   // offers for beginners; not on the first visit after the start of the app
Task<> ShowPlans();         // monthly plans; only once, and not on the first visit after the start of the app
Task<> ShowPassportShop();  // a shop for readers with a passport account; only once

// Whether this many hours have passed between two server times, which are in seconds. Rounds to the nearest
// hour.
bool HaveHoursPassed(int hours, std::int64_t from, std::int64_t to);

}  // namespace HomeOpeningPages
