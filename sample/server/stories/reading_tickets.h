// What tickets for unlimited reading open while they run, and would open.
#pragma once

#include "sample/server/call.h"

namespace Sample {

const std::vector<int>& TicketTitles(const Catalogue& catalogue);  // a bought one covers their stories
// A beginner's is good for all stories.
bool HasTicketFor(const Request& request, const StoryPosition& story);
// What is locked now, and neither has to be earned nor won.
bool WouldOpen(const Request& request, const StoryPosition& chapter);
std::vector<int> TitlesToOpen(const Request& request);  // with such a chapter

}  // namespace Sample
