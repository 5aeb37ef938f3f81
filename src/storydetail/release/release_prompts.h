// The questions around a chapter that opens over time.
#pragma once

#include "platform/ui/ui.h"
#include "storydetail/release/time_release_calls.h"

namespace ReleasePrompts {

// Whether the reader pays for the release. The question counts the time that is left: once that has passed,
// it asks for nothing, and a yes means to read what the server has opened by then.
enum class Answer { No, Pay, Read };
Task<Answer> AskToPay(TimeReleaseStoryInfoDto info);
// The reader has too few points for it. True when they were in the shop, and are back here.
Task<bool> TellOfShortage(TimeReleaseStoryInfoDto info);
Task<> TellOfError(std::string button);

}  // namespace ReleasePrompts
