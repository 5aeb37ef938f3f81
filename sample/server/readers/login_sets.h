// The login set: a shop item that gives points on each of the following days on which the reader opens the
// app.
#pragma once

#include "sample/server/call.h"

namespace Sample {

void GiveLoginSetPoints(Request& request);                // gives today's points, only once
Json::Array TakeUnshownLoginSetPoints(Request& request);  // for the home screen, each only once

}  // namespace Sample
