// Notifies the reader at the end of the character's break, even if the app is closed.
#pragma once

namespace BreakNotice {

void Schedule();  // notifies at the end of the break, unless the reader has turned this off
void Cancel();

}  // namespace BreakNotice
