// A new reader meets the app bit by bit: everything is to be explained but what content files call
// "plain_tutorials", and no day has more than one novelty. Readers who know the app see only the tutorials
// that content files name: {"tutorials": [19, 25]}.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void SetKnowsApp(User& user);
bool KnowsApp(const User& user);
// In the order of the days on which they begin. The first one belongs to the story that the reader has
// chosen.
enum class Novelty { Story, Presents, Challenges, Film, Notices, BeginnersSet, Campaigns };
bool IsTimeFor(Novelty novelty, const Request& request);

// What is limited counts its time from the reader's first call, so that it ends.
void NoteFirstCall(User& user, DateTime now);
DateTime FirstCall(const Request& request);
DateTime FirstDay(const Request& request);  // at midnight

}  // namespace Sample
