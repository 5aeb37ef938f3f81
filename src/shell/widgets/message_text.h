// The text of a popup, in its "MessageLabel": all of it shows, in smaller letters where there is much.
#pragma once

#include "platform/ui/fit_text.h"
#include "platform/ui/ui.h"

inline void SetMessage(const Object& popup, const std::string& text) {
    constexpr float kUsual = 20, kSmallest = 11;                         // units
    constexpr float kAnyWidth = std::numeric_limits<float>::infinity();  // its lines break by themselves
    Label& label = *popup.Child("MessageLabel")->Get<Label>();
    label.SetText(text);
    label.SetFontSize(kUsual);
    FitText(label, {kAnyWidth, label.Size().y}, {.smallest = kSmallest, .step = 1});
}
