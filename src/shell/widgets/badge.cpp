#include "shell/widgets/badge.h"

#include "platform/ui/fit_text.h"
#include "shell/widgets/fill.h"

void ShowBadge(const Object& parent, std::string_view path, const std::string& text, float maxWidth) {
    constexpr float kMargins = 14;  // units; the margins left and right of the text, added up
    SetTextOrHide(parent, path, text);
    const Object& badge = *parent.Child(path);
    Label& label = *badge.Child("Label")->Get<Label>();
    FitText(label, maxWidth - kMargins);
    Widget& plate = *badge.Get<Widget>();
    plate.SetWidth(label.Size().x + kMargins);
    label.Host().SetPosition(plate.Bounds().Center().x, label.Host().Position().y);
}
