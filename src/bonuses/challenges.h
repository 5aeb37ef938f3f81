// Tasks that the server sets its readers, and what other screens may open of them.
#pragma once

#include "platform/scene/task.h"

namespace Challenges {

void Show();
// An open popup gives way to a new one, which asks the server how things stand. Nothing happens where there
// is none: screens that may have been opened from it call this when they close.
void Refresh();

}  // namespace Challenges

namespace ChallengeClearManager {

// After a story: one after the other, what the reader has cleared. Ends when the last one is closed.
Task<> ShowPopup();

}  // namespace ChallengeClearManager
