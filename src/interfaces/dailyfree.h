// One character a day whom the reader can meet: a story of theirs opens chapter by chapter, for nothing.
#pragma once

#include "platform/scene/task.h"

namespace DailyFree {

// The first time the two meet. Whether it is, the home's data say if the caller doesn't.
void Show(int dailyFreeId, std::optional<bool> isFirstTime = {});

// Lets the next character come, for whom the reader has waited. False where they can't; none when the call
// has failed and the reader has been told why, or where hearts would be needed: today's character shows, with
// a way to read how many.
Task<std::optional<bool>> BringNext(int dailyFreeId);

}  // namespace DailyFree
