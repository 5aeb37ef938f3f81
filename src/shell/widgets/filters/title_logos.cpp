/*
 * Shows logos of titles in a grid that can be folded to its first row. Show makes the logos from a
 * template and ends with SetPositionOfTitle, which sets their visibility, the button and the
 * height; SwitchTitleDisplay flips the flag and runs the same step. Show leaves the flag alone, so
 * an unfolded grid stays unfolded with new titles. Mark works on the logos that Show has created.
 */
#include "shell/widgets/filters/title_logos.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/title_picture.h"
#include "state/master/master_dao.h"

namespace {

constexpr std::size_t displayTitleCount = 4;         // logos in a row
constexpr float logoHeight = 60, buttonHeight = 30;  // units

}  // namespace

void TitleLogos::Show(const std::vector<int>& titles, bool canChoose) {
    Object& grid = *Host().Child("Grid");
    grid.DestroyChildren();
    for (const int id : titles) {
        const auto title = MasterDao::MTitleDao()->GetDto(id);
        if (!title) continue;
        Object& logo = *Host().Child("TitleButtonBase")->Get<Template>()->Make(&grid);
        // Mark turns this name back into the id with std::stoi, so it must stay a plain number.
        logo.SetName(std::to_string(id));
        ShowTitleLogo(logo, *title);
        if (canChoose) logo.Get<Button>()->tap.Add([this, id] { tapped.Fire(id); });
    }
    SetPositionOfTitle();
}

void TitleLogos::Mark(const std::set<int>& chosen) const {
    for (const Object* logo : Host().Child("Grid")->Children())
        SetShown(*logo, "Chosen", chosen.contains(std::stoi(logo->Name())));
}

void TitleLogos::SwitchTitleDisplay() {
    displayTitleFlag_ = !displayTitleFlag_;
    SetPositionOfTitle();
}

void TitleLogos::SetPositionOfTitle() {
    Object& grid = *Host().Child("Grid");
    const auto logos = grid.Children();
    for (std::size_t i = displayTitleCount; i < logos.size(); ++i) logos[i]->SetShown(displayTitleFlag_);
    // Rounds up: nine logos give (9 + 3) / 4 = 3 rows when unfolded. The grid then takes 3 * 60 =
    // 180 units, the button's middle is at -195, and the widget is 210 high; folded, it is 60 + 30
    // = 90.
    const std::size_t rows =
        displayTitleFlag_ ? (logos.size() + displayTitleCount - 1) / displayTitleCount : 1;
    const bool hasMore = logos.size() > displayTitleCount;
    SetShown(Host(), "Button", hasMore);
    SetText(Host(), "Button/Label", displayTitleFlag_ ? Message::Close : Message::SeeMore);
    const float height = static_cast<float>(rows) * logoHeight;
    Host().Child("Button")->SetPosition(0, -height - buttonHeight / 2);
    Get<Widget>()->SetHeight(height + (hasMore ? buttonHeight : 0));
    grid.Get<Grid>()->Reposition();
    // Comes after SetHeight, since the surrounding table arranges its contents by their new size.
    // The object must have a parent.
    if (auto* page = Host().Parent()->Get<Table>()) page->Reposition();
}

static const auto type =
    ComponentType<TitleLogos>("TitleLogos").Method("SwitchTitleDisplay", &TitleLogos::SwitchTitleDisplay);
