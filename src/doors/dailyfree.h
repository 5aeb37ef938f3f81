// One character a day whom the reader can meet: a story of theirs opens chapter by chapter, for nothing.
#pragma once

#include "platform/scene/task.h"

namespace DailyFree {

// The first time the two meet. Whether it is, the home's data say if the caller doesn't.
void Show(int dailyFreeId, std::optional<bool> isFirstTime = {});

// Lets the next character come at once, for as many hearts as the wait costs. False where they can't; none
// when the call has failed and the reader has been told why.
Task<std::optional<bool>> BringNext(int dailyFreeId);

}  // namespace DailyFree
