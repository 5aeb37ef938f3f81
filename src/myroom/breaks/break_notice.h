// Notifies the reader at the end of the character's break, even if the app is closed.
#pragma once

namespace BreakNotice {

void Schedule();  // schedules it for the end of the current break, unless the reader has turned it off
void Cancel();    // cancels it; call it if there is no break any more

}  // namespace BreakNotice
