// The character of the day. Readers can meet one character a day, whose story opens chapter by chapter, free
// of charge.
#pragma once

#include "platform/scene/task.h"

namespace DailyFree {

// Opens the popup of a character of the day. `isFirstTime`: the reader hasn't met this character before. By
// default, the home data decide.
void Show(int dailyFreeId, std::optional<bool> isFirstTime = {});

// Unlocks the next character of the day, if the reader has waited long enough. Returns false if the server
// doesn't allow it, or if the price couldn't be loaded. Returns nullopt if the call failed, or if the
// character costs hearts. In that case, the popup of today's character has opened, with a button to pay them.
Task<std::optional<bool>> UnlockNextCharacter(int dailyFreeId);

}  // namespace DailyFree
