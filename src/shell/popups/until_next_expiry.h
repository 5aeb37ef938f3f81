// What a page shows may end while it is open: a sale, a wait, an event. A second later the server says so,
// too, and the page asks anew:
//
//     co_await UntilNextExpiry(*this, {sale, wait});
//     co_await Refresh();
//
// Under a popup it waits until that is closed: a question keeps its price. What is over by now doesn't count.
// `hasChanged` may name another reason to ask.
#pragma once

#include "platform/device/countdown.h"
#include "platform/scene/component.h"

Task<> UntilNextExpiry(
    const Component& page, std::vector<Countdown> shown,
    std::function<bool()> hasChanged = [] { return false; });
