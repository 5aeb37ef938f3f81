// Makes an entry of a list open something when it is tapped.
#pragma once

#include "platform/ui/button.h"

// If `leads` is false, the entry only shows its text: it has no "Arrow" and doesn't react to taps.
inline void SetTapAction(Object& entry, bool leads, std::function<void()> way) {
    if (Object* arrow = entry.Child("Arrow")) arrow->SetShown(leads);
    auto& tap = entry.Get<Button>()->tap;
    tap.Clear();
    if (leads) tap.Add(std::move(way));
}
