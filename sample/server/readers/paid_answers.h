// Which answers a reader has paid for. They stay hers however their story is edited.
#pragma once

#include "sample/server/call.h"
#include "sample/server/stories/choices.h"

namespace Sample {

bool HasChosen(const Request& request, const Chapter& chapter, const PricedAnswer& answer);
void NoteChosen(Request& request, const Chapter& chapter, const PricedAnswer& answer);

// Where a chapter begins. The phone names its answers as they stand now; those that were chosen are found
// again in them.
void NoteTold(Request& request, const Place& place, const PricedAnswers& answers);
PricedAnswers ToldAnswers(const Request& request, const Chapter& chapter);

}  // namespace Sample
