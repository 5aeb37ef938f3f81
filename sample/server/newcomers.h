// To a new reader everything is to be explained. Who knows the app sees only what content files name:
// {"tutorials": [19, 25]}.
#pragma once

#include "sample/server/users.h"

namespace Sample {

void KnowApp(User& user);
bool KnowsApp(const User& user);

}  // namespace Sample
