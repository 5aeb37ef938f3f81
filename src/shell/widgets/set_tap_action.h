// Makes an entry of a list open something when it is tapped.
#pragma once

#include "platform/ui/button.h"

// If `canOpen` is false, the entry only shows its text: it has no "Arrow" and doesn't react to taps.
inline void SetTapAction(Object& entry, bool canOpen, std::function<void()> open) {
    if (Object* arrow = entry.Child("Arrow")) arrow->SetShown(canOpen);
    auto& tap = entry.Get<Button>()->tap;
    tap.Clear();
    if (canOpen) tap.Add(std::move(open));
}
