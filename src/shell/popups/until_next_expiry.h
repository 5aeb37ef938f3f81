// Waits until something on a page ends, such as a sale or an event, and then one more second, so that the
// server's data has changed, too, when the page loads it again:
//
//     co_await UntilNextExpiry(*this, {sale, wait});
//     co_await Refresh();
//
// If a popup covers the page, the wait continues until the popup is closed, so that a price doesn't change
// while the reader is asked about it. Countdowns that have already ended are ignored. `hasChanged` is another
// reason to stop waiting.
#pragma once

#include "platform/device/countdown.h"
#include "platform/scene/component.h"

Task<> UntilNextExpiry(
    const Component& page, std::vector<Countdown> shown,
    std::function<bool()> hasChanged = [] { return false; });
