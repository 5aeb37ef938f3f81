// Which titles and chapters can be read with a ticket for unlimited reading.
#pragma once

#include "sample/server/call.h"

namespace Sample {

const std::vector<int>& TicketTitles(const Catalogue& catalogue);  // ids of titles that bought tickets cover
// Whether a running ticket covers the story. Beginners' tickets cover all stories.
bool HasTicketFor(const Request& request, const StoryPosition& story);
// Whether the chapter is locked, and a beginner's ticket would open it. Tickets don't open prizes or special
// endings that the reader hasn't earned.
bool TicketWouldOpen(const Request& request, const StoryPosition& chapter);
// The ids of titles in which a beginner's ticket would open a chapter.
std::vector<int> TitlesForTicket(const Request& request);

}  // namespace Sample
