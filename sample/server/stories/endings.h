// Special endings. Readers reach them if their answers have cost enough hearts, or buy them.
#pragma once

#include "sample/records/offer.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

// The special endings of a story that the reader could still buy.
std::vector<EndingOffer> EndingsFor(Request& request, const StoryPosition& story);

// Whether the reader has earned or bought this special ending. Always true for other chapters.
bool HasEarnedChapter(const Request& request, const StoryPosition& chapter);

// The next chapter, without special endings that the reader hasn't earned. Nothing if there is none.
std::optional<StoryPosition> NextEarnedChapter(const Request& request, const StoryPosition& read);

}  // namespace Sample
