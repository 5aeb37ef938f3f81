// The notices before and after a script. Each task ends when the reader has closed the notice, or at once if
// there is nothing to show.
#pragma once

#include "platform/scene/task.h"

class PersonalConfig;

namespace Notices {

Task<> ShowUnlocked(const PersonalConfig& config);
Task<> ShowLoveDial(const PersonalConfig& config);
// The love score as a bar, or as a dial if the story has no ranks.
Task<> ShowLoveScore(const PersonalConfig& config);

}  // namespace Notices
