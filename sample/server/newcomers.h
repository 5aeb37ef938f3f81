// To a new reader everything is to be explained. Who knows the app sees only what content files name:
// {"tutorials": [19, 25]}.
#pragma once

#include "sample/server/users.h"

namespace Sample {

void KnowApp(User& user);
bool KnowsApp(const User& user);
// That day belongs to the story that the reader has chosen: nothing else is held up to them.
bool IsFirstDay(User& user, DateTime now);

}  // namespace Sample
