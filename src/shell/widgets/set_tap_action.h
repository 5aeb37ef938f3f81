// Entries that lead somewhere when they are tapped.
#pragma once

#include "platform/ui/button.h"

// One that leads nowhere only shows what it says: it doesn't look pressed, and its "Arrow" goes.
inline void SetTapAction(Object& entry, bool leads, std::function<void()> way) {
    if (Object* arrow = entry.Child("Arrow")) arrow->SetShown(leads);
    auto& tap = entry.Get<Button>()->tap;
    tap.Clear();
    if (leads) tap.Add(std::move(way));
}
