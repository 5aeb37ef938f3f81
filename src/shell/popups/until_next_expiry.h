// Waits until the first of several countdowns on a page has ended, and one more second, so that the server
// has new data, too:
//
//     co_await UntilNextExpiry(*this, {sale, wait});
//     co_await Refresh();
//
// If a popup covers the page, the wait continues until the popup is closed, so that a price doesn't change
// while the reader is asked about it. Countdowns that have already ended are ignored. The wait also ends when
// `hasChanged` returns true.
#pragma once

#include "platform/device/countdown.h"
#include "platform/scene/component.h"

Task<> UntilNextExpiry(
    const Component& page, std::vector<Countdown> shown,
    std::function<bool()> hasChanged = [] { return false; });
