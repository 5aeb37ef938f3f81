// A new reader meets the app bit by bit: everything is to be explained but what content files call
// "plain_tutorials", and no day has more than one novelty. Readers who know the app see only the tutorials
// that content files name: {"tutorials": [19, 25]}.
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/readers/users.h"

namespace Sample {

void KnowApp(User& user);
bool KnowsApp(const User& user);
// In the order of the days on which they begin. The first one belongs to the story that the reader has
// chosen.
enum class Novelty { Story, Presents, Challenges, Film, Notices, BeginnersSet, Campaigns };
bool IsTimeFor(Novelty novelty, User& user, DateTime now);
// What is limited counts its days from there, so that it ends. At midnight.
DateTime FirstDay(User& user, DateTime now);

}  // namespace Sample
