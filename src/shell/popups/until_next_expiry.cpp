/*
 * Gives the wait a condition that owns the countdowns but only refers to `page`, which must
 * outlive it. A countdown already over would fulfill it at once, hence the filter.
 */
#include "shell/popups/until_next_expiry.h"

#include "shell/popups/common_popup_manager.h"

Task<> UntilNextExpiry(const Component& page, std::vector<Countdown> shown,
                       std::function<bool()> hasChanged) {
    std::erase_if(shown, [](const Countdown& each) { return !each || each.IsOver(); });
    return Until([&page, shown = std::move(shown), hasChanged = std::move(hasChanged)] {
        return (std::ranges::any_of(shown, &Countdown::IsOverForServer) || hasChanged()) &&
               CommonPopupManager::IsInFront(page.Host());
    });
}
