#include "shell/widgets/fit_sheet.h"

#include "platform/ui/ui.h"

namespace {
constexpr float kFoot = 14;         // units between the list and the lower edge, for the round corners
constexpr float kCloseButton = 31;  // units from the sheet to the middle of its close button
}  // namespace

void FitSheet(const Object& popup, float listTop, float listHeight) {
    Object& sheet = *popup.Child("Sheet");
    const float most = popup.Get<Widget>()->Size().y, room = most - listTop - kFoot;
    const float list = std::min(room, listHeight);
    const float height = listTop + list + kFoot;
    Panel& panel = *sheet.Child("ScrollPanel")->Get<Panel>();
    panel.SetClip({panel.ClipSize().x, list}, {0, (room - list + kFoot) / 2});
    Object& back = *sheet.Child("Background");
    back.Get<Widget>()->SetHeight(height);
    back.SetPosition(0, (most - height) / 2);
    sheet.Child("CloseButton")->SetPosition(0, most / 2 - height - kCloseButton);
    sheet.SetPosition(0, (height - most) / 2);
}
