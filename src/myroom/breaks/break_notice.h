// Notifies the reader at the end of the character's break, even if the app is closed.
#pragma once

namespace BreakNotice {

void Schedule();  // does nothing if the reader has turned the notification off
void Cancel();    // call it when there is no break

}  // namespace BreakNotice
