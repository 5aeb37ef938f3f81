// The notices before and after a script. Each task ends when the reader has touched the notice, or at once
// where there is nothing to tell.
#pragma once

#include "platform/scene/task.h"

class PersonalConfig;

namespace Notices {

Task<> ShowSecret(const PersonalConfig& config);
Task<> ShowDial(const PersonalConfig& config);  // of love
Task<> ShowLove(const PersonalConfig& config);  // as a bar where the story has ranks

}  // namespace Notices
