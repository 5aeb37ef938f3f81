// The button that reverses a list, in the layout "Parts/SortButton". Its arrow points down if the oldest
// stories are first, and up if the newest are first.
#pragma once

#include "platform/ui/tween.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/texts.h"

namespace SortButton {

inline const char* LabelText(bool isAscending) {
    return isAscending ? Message::ReleaseSortLabel : Message::NewStorySortLabel;
}

inline void ShowOrder(const Object& button, bool isAscending) {
    constexpr float kTurn = 0.2f;  // seconds
    SetText(button, "Label", LabelText(isAscending));
    TweenRotation::Begin(*button.Child("Arrow"), {0, 0, isAscending ? -90 : 90}, {.duration = kTurn});
}

}  // namespace SortButton
