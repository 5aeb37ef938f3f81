// Notifies the reader at the end of the character's break, even if the app is closed.
#pragma once

namespace BreakNotice {

void Schedule();  // for the end of the current break, unless the reader has turned this notification off
void Cancel();    // call it if there is no break any more

}  // namespace BreakNotice
