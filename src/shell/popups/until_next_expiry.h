// Waits until something on a page ends, such as a sale or an event. It ends a second later, when the server
// knows of it, too, and the page can load new data:
//
//     co_await UntilNextExpiry(*this, {sale, wait});
//     co_await Refresh();
//
// If a popup covers the page, this waits until the popup is closed, so that a question keeps its price.
// Countdowns that have already ended are ignored. `hasChanged` is another reason to stop waiting.
#pragma once

#include "platform/device/countdown.h"
#include "platform/scene/component.h"

Task<> UntilNextExpiry(
    const Component& page, std::vector<Countdown> shown,
    std::function<bool()> hasChanged = [] { return false; });
