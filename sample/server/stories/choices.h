// The answers that cost hearts. The packer writes down what the screenplays ask for them.
#pragma once

#include "sample/records/answers.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

PricedAnswers AnswersOf(const Request& request, const Chapter& chapter);

// A part of the user's state: story -> 1.
inline constexpr char kAllAnswers[] = "all_answers";
bool HasAllAnswers(const Request& request, const Story& story);

// What the answers cost that the reader has chosen in a story, which is how close the people there feel.
int LoveOf(const Request& request, const Story& story);
void AddLove(Request& request, const Story& story, int hearts);

}  // namespace Sample
