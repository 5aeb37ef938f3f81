// Special endings: for those who have paid enough hearts for their answers, or who buy them.
#pragma once

#include "sample/records/offer.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

// Those of a story that the reader could still buy.
std::vector<Ending> EndingsFor(Request& request, const StoryPosition& story);

// Also true of a chapter that is no special ending.
bool HasEarned(const Request& request, const StoryPosition& chapter);

// What follows a chapter: none where the story is over for this reader.
std::optional<StoryPosition> NextEarned(const Request& request, const StoryPosition& read);

}  // namespace Sample
