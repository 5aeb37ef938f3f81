#include "shell/widgets/filters/title_conditions.h"

#include "shell/widgets/filters/label_button_list.h"

namespace {
constexpr float kPanel = 116, kTitlesWidth = 424, kTitlesRow = 40;  // units, with one row
}

void ShowTitleConditions(const Object& panel, const std::vector<std::pair<int, bool>>& titles) {
    auto& list = *panel.First<LabelButtonList>();
    list.Clear();
    const float more = list.SetLabelButton(titles);  // for the rows below the first one
    panel.Get<Widget>()->SetHeight(kPanel + more);
    panel.Child("Titles")->Get<Panel>()->SetClip({kTitlesWidth, kTitlesRow + more}, {0, -more / 2});
}
