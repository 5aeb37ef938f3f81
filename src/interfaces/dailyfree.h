// The character of the day. Readers can meet one character a day, whose story opens chapter by chapter, free
// of charge.
#pragma once

#include "platform/scene/task.h"

namespace DailyFree {

// `isFirstTime`: the reader hasn't met this character before. By default, the home data decide.
void Show(int dailyFreeId, std::optional<bool> isFirstTime = {});

// Unlocks the next character after the reader has waited for them. Returns false if the server doesn't allow
// it, and nullopt if the reader has already been told why it failed, or if it costs hearts: then today's
// character opens, with a button that leads to the price.
Task<std::optional<bool>> BringNext(int dailyFreeId);

}  // namespace DailyFree
