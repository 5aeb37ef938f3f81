// The device tells the reader when the character's break is over.
#pragma once

namespace BreakNotice {

void Schedule();  // for the break that has begun or changed; none for readers who don't want it
void Cancel();    // there is no break any more

}  // namespace BreakNotice
