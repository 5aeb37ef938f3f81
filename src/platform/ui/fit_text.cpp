#include "platform/ui/fit_text.h"

void FitText(Label& label, Vec2 room, LetterSizes sizes) {
    label.SetMaxLines(0);
    label.SetHeight(0);  // to measure all of it
    const auto fits = [&] { return label.TextSize().x <= room.x && label.TextSize().y <= room.y; };
    while (!fits() && label.FontSize() > sizes.smallest) label.SetFontSize(label.FontSize() - sizes.step);
    label.SetHeight(room.y);
}
