// The answers that a reader has paid for.
#pragma once

#include "sample/server/call.h"
#include "sample/server/stories/choices.h"

namespace Sample {

// `label` identifies the answer in the chapter's script.
bool HasPaidForAnswer(const Request& request, const Chapter& chapter, const std::string& label);
void SavePaidAnswer(Request& request, const Chapter& chapter, const std::string& label);

// Saves the answers that the app has received. Call it when a chapter starts. The app later sends only the
// number of an answer, and the numbers may change if the author edits the chapter.
void SaveShownAnswers(Request& request, const StoryPosition& place, const PricedAnswers& answers);
// The paid answers that the app has received for this chapter, or the current ones if none were saved.
PricedAnswers ShownAnswers(const Request& request, const Chapter& chapter);

}  // namespace Sample
