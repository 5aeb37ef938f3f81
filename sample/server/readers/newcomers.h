// Introduces new readers to the app: they get at most one new feature a day, and see all tutorials except
// those that the content files list under "plain_tutorials". Readers who know the app only see the tutorials
// under "tutorials", such as {"tutorials": [19, 25]}.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void SetKnowsApp(User& user);
bool KnowsApp(const User& user);
// For new readers, one feature starts each day, in this order. On the first day it is Story, the story that
// they have chosen. Readers who know the app get the features sooner.
enum class NewFeature { Story, Presents, Challenges, Film, Notices, BeginnersSet, Campaigns };
bool IsTimeFor(NewFeature novelty, const Request& request);  // true if it has started for this reader

// Limited offers count their time from the reader's first call, so that each reader has the full time.
void SaveFirstCall(User& user, DateTime now);
DateTime FirstCall(const Request& request);
DateTime FirstDay(const Request& request);  // midnight before the first call

}  // namespace Sample
