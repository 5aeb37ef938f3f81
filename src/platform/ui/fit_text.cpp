#include "platform/ui/fit_text.h"

void FitText(Label& label, Vec2 room) {
    constexpr float kSmallest = 10, kStep = 0.5f;  // units
    label.SetMaxLines(0);
    label.SetHeight(0);  // to measure all of it
    const auto fits = [&] { return label.TextSize().x <= room.x && label.TextSize().y <= room.y; };
    while (!fits() && label.FontSize() > kSmallest) label.SetFontSize(label.FontSize() - kStep);
    label.SetHeight(room.y);
}
