// Pages of the server that open with the home.
#pragma once

#include "platform/scene/task.h"

namespace WelcomePages {

// Those of the home's data, one after the other, each at most once in so many hours.
Task<> ShowStartPages();

// What the server sells: once for each reader, and not on the first visit of a run, but for the last one.
Task<> ShowBeginnerSet();
Task<> ShowPlans();
Task<> ShowPassportShop();

// Whether so many hours have passed between two times of the server, in seconds, to the nearest hour.
bool HavePassed(int hours, std::int64_t from, std::int64_t to);

}  // namespace WelcomePages
