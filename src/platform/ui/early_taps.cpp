#include "platform/ui/early_taps.h"

#include "platform/ui/touch_area.h"

void IgnoreEarlyTaps(const Object& button) {
    auto* area = button.Get<TouchArea>();
    for (const Touch& touch : Touches::All())
        if (touch.area == area) Touches::ForbidTap(touch.finger);
    area->SetEnabled(false);
    area->SetEnabled(true);  // so that it counts as just shown
}
