// A pack of the shop that pays again on each of the next days on which the app is opened.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void PayLoginSets(Request& request);             // with the day's first call
Json::Array TakeLoginSetNews(Request& request);  // the latest day of each, for the home that tells of it

}  // namespace Sample
