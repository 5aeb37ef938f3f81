// Which answers a reader has paid for.
#pragma once

#include "sample/server/call.h"
#include "sample/server/stories/choices.h"

namespace Sample {

bool HasChosen(const Request& request, const Chapter& chapter, const std::string& label);
void NoteChosen(Request& request, const Chapter& chapter, const std::string& label);

// Where a chapter begins: the phone names its answers as they stand now.
void NoteTold(Request& request, const StoryPosition& place, const PricedAnswers& answers);
PricedAnswers ToldAnswers(const Request& request, const Chapter& chapter);

}  // namespace Sample
