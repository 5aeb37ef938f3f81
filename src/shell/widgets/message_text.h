// The text of a popup, in its "MessageLabel": all of it shows, in smaller letters where there is much.
#pragma once

#include "platform/ui/ui.h"

inline void SetMessage(const Object& popup, const std::string& text) {
    constexpr float kUsual = 20, kSmallest = 13;  // units
    Label& label = *popup.Child("MessageLabel")->Get<Label>();
    const float room = label.Size().y;
    label.SetText(text);
    label.SetHeight(0);  // to measure all of it
    float size = kUsual;
    label.SetFontSize(size);
    while (label.TextSize().y > room && size > kSmallest) label.SetFontSize(--size);
    label.SetHeight(room);
}
