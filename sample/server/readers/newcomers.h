// Introduces new readers to the app step by step: at most one new feature a day, and all tutorials except the
// "plain_tutorials" in the content files. Readers who know the app only see the "tutorials" there:
// {"tutorials": [19, 25]}.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void SetKnowsApp(User& user);
bool KnowsApp(const User& user);
// One starts each day, in this order. Story is on the first day: the story that the reader has chosen.
enum class NewFeature { Story, Presents, Challenges, Film, Notices, BeginnersSet, Campaigns };
bool IsTimeFor(NewFeature novelty, const Request& request);

// Limited offers count their time from the reader's first call, so that they end for each reader.
void NoteFirstCall(User& user, DateTime now);
DateTime FirstCall(const Request& request);
DateTime FirstDay(const Request& request);  // midnight before the first call

}  // namespace Sample
