// A shop item that gives points again on each of the following days if the reader opens the app.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void PayLoginSets(Request& request);             // gives today's points, once
Json::Array TakeLoginSetNews(Request& request);  // payments that the home screen hasn't shown yet

}  // namespace Sample
