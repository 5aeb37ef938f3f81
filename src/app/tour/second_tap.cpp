/*
 * Remembers the touch area under the place before the first tap, and reports a different one at
 * the second only if that touch ends as a tap.
 */
#include "app/tour/second_tap.h"

#include "app/tour/finger.h"
#include "app/tour/screen_text.h"
#include "platform/ui/persistent_areas.h"
#include "platform/ui/tap_guard.h"

SecondTap::SecondTap(Vec2 place) : place_(place), firstArea_(Touches::FindArea(place)) {}

std::string SecondTap::Tap() const {
    const Ref<TouchArea> area = Touches::FindArea(place_);
    const bool isNew = area && area != firstArea_ && !area->Get<GoesOn>() &&
                       !PersistentAreas::VisibleSince(*area) && ScreenText::ReactsToTap(area->Host());
    // Composed before the tap, which may destroy the host whose name it needs.
    const std::string begun =
        isNew ? fmt::format("the second tap hit {}, which wasn't there for the first", area->Host().Name())
              : "";
    bool counts = false;
    // The listener refers to a local variable, so it must be removed before returning.
    const int listener = Touches::Handlers().Add([&counts](const Touch& touch) {
        counts = counts || (touch.phase == Touch::Phase::Ended && touch.mayTap);
    });
    Finger::Tap(place_);
    Touches::Handlers().Remove(listener);
    return counts ? begun : "";
}
