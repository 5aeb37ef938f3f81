// Special endings. Readers reach them if their answers have cost enough hearts, or buy them.
#pragma once

#include "sample/records/offer.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

// The special endings of a story that the reader could still buy.
std::vector<EndingOffer> EndingsFor(Request& request, const StoryPosition& story);

// False if this is a special ending that the reader has neither earned nor bought.
bool CanReachChapter(const Request& request, const StoryPosition& chapter);

std::optional<StoryPosition> NextReachableChapter(const Request& request, const StoryPosition& read);

}  // namespace Sample
