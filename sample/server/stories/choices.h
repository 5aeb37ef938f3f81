// Answers that cost hearts. The packer takes their prices from the stories' texts.
#pragma once

#include "sample/records/answers.h"
#include "sample/server/readers/belongings.h"

namespace Sample {

// The chapter's paid answers with their current prices.
PricedAnswers AnswersOf(const Request& request, const Chapter& chapter);

// Key in the user's state: story -> 1 if the reader has bought all answers.
inline constexpr char kAllAnswers[] = "all_answers";
bool HasBoughtAllAnswers(const Request& request, const Story& story);

// The sum of hearts that the reader's answers in a story cost. It measures the characters' affection, which
// opens special endings.
int LoveOf(const Request& request, const Story& story);
void AddLove(Request& request, const Story& story, int hearts);

}  // namespace Sample
