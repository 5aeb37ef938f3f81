// Questions about chapters that open over time.
#pragma once

#include "platform/ui/ui.h"
#include "storydetail/release/time_release_calls.h"

namespace ReleasePrompts {

// Asks whether to pay for opening the chapter early, and shows the time left. When that is over, the chapter
// is free, and the answer is Read instead of Pay.
enum class Answer { No, Pay, Read };
Task<Answer> AskToPay(TimeReleaseStoryInfoDto info);
// Tells the reader that they have too few points. If they open the shop, waits until it is closed and returns
// true.
Task<bool> ShowShortage(TimeReleaseStoryInfoDto info);
// Tells the reader that the request failed. `button`: label of the button that closes the message.
Task<> ShowError(std::string button);

}  // namespace ReleasePrompts
