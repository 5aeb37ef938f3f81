#include "shell/widgets/filters/title_conditions.h"

#include "platform/ui/lists/scroll_view.h"
#include "shell/widgets/filters/label_button_list.h"

namespace {
constexpr float kPanel = 128, kTitlesWidth = 424, kTitlesRow = 59;  // units; sizes with one row of titles
}

void ShowTitleConditions(const Object& panel, const std::vector<std::pair<int, bool>>& titles) {
    auto& list = *panel.First<LabelButtonList>();
    const float more = list.SetLabelButton(titles);  // height of the visible rows below the first one
    panel.Get<Widget>()->SetHeight(kPanel + more);
    Object& rows = *panel.Child("Titles");
    rows.Get<Panel>()->SetClip({kTitlesWidth, kTitlesRow + more}, {0, -more / 2});
    Object* bar = panel.Child("TitlesBar");
    if (!bar) return;
    bar->SetShown(list.IsScroll());
    bar->Get<Widget>()->SetHeight(kTitlesRow + more);
    bar->SetPosition(bar->Position().x, rows.Position().y - more / 2);
    rows.Get<ScrollView>()->ContentChanged();  // updates the scroll bar
}
