// What tickets for unlimited reading open while they run.
#pragma once

#include "sample/server/call.h"

namespace Sample {

std::vector<int> TicketTitles(const Catalogue& catalogue);  // a bought one covers their stories
// A beginner's is good for all stories.
bool HasTicketFor(const Request& request, const Place& story);

}  // namespace Sample
