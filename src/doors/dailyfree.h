// One character a day whom the reader can meet: a story of theirs opens chapter by chapter, for nothing.
#pragma once

#include "platform/scene/task.h"

namespace DailyFree {

void Show(int dailyFreeId, bool isFirstTime = false);  // where the two haven't met before, they do

// Lets the next character come at once, for as many hearts as the wait costs. False where they can't; none
// when the call has failed and the reader has been told why.
Task<std::optional<bool>> BringNext(int dailyFreeId);

}  // namespace DailyFree
