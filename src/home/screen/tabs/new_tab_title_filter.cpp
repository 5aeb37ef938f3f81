/*
 * Keeps two versions of the reader's filter: the choice being edited in the panel, and the one
 * last confirmed. Taps on titles and on the check box change only the edited choice;
 * OnDecideButton copies it to appliedFilter_ and passes that to the page. The panel grows with its
 * rows of titles, and opening or closing it also resizes the background and tells the home's
 * scrolling.
 */
#include "home/screen/tabs/new_tab_title_filter.h"

#include "home/data/new_tab_dao.h"
#include "home/screen/controls/home_scrolling.h"
#include "home/screen/home_screen.h"
#include "home/screen/tabs/new_tab_controller.h"
#include "platform/scene/component_types.h"

namespace {

// Sizes of the panel with a single row of titles, in units. The panel's layout has the same values.
constexpr float kOneRowPanel = 176, kBelowOneRow = -60, kListWidth = 424, kRow = 59;
constexpr float kGround = 60, kBelowPanel = 12;

}  // namespace

void NewTabTitleFilterController::OnCreate() {
    filterPanel_ = Host().Child("FilterPanel");
    titles_ = filterPanel_->First<LabelButtonList>();
    titles_->toggled.Add(this, [this](int title, bool isChosen) { OnTapTitleButton(title, isChosen); });
}

void NewTabTitleFilterController::OnTapTitleFilterButton() { filterPanel_->IsShown() ? Close() : Open(); }

// The buttons are made before FitListToPanel, because their rows decide the panel's height, which
// FitListToPanel reads.
void NewTabTitleFilterController::Open() {
    filterPanel_->SetShown(true);
    SetTitleButtonList();
    UpdateCheckBox();
    FitListToPanel();
    Host().Child("FilterButton/Arrow")->Get<TweenRotation>()->PlayForward();
}

// Does nothing if the panel is closed already, so the later call from OnDisable doesn't turn the
// arrow again. The edited choice is kept, and Open shows it again.
void NewTabTitleFilterController::Close() {
    if (!filterPanel_->IsShown()) return;
    filterPanel_->SetShown(false);
    FitListToPanel();
    Host().Child("FilterButton/Arrow")->Get<TweenRotation>()->PlayBackward();
}

// Extends the background behind the panel, and moves the list below it.
void NewTabTitleFilterController::FitListToPanel() const {
    const bool isOpen = filterPanel_->IsShown();
    // With one row of titles, the panel is 176 high, so the background gets 60 + 176 + 12 = 248.
    // Closed, it gets 60.
    const float panel = isOpen ? filterPanel_->Get<Widget>()->Size().y + kBelowPanel : 0;
    Host().Child("Ground")->Get<Widget>()->SetHeight(kGround + panel);
    // The home may be destroyed already, as leaving it also closes the panel.
    if (const HomeScreen* home = HomeScreen::Singleton())
        home->Get<HomeScrolling>()->OnFilterPanelToggled(isOpen);
}

void NewTabTitleFilterController::SetTitleButtonList() {
    std::vector<std::pair<int, bool>> titles;
    for (const int id : NewTabData().newTitleList)
        titles.emplace_back(id, std::ranges::count(selectedTitleIdList_, id) > 0);
    const float more = titles_->SetLabelButton(titles);  // height of the rows below the first one, in units
    filterPanel_->Get<Widget>()->SetHeight(kOneRowPanel + more);
    // The centre moves down by half of the added height, so the upper edge stays in place. With
    // one more row of 59, the clip is 118 high, its centre is at -29.5, and its upper edge is
    // still at 29.5.
    filterPanel_->Child("ScrollPanel")->Get<Panel>()->SetClip({kListWidth, kRow + more}, {0, -more / 2});
    filterPanel_->Child("Below")->SetPosition(0, kBelowOneRow - more);
}

void NewTabTitleFilterController::OnTapTitleButton(int titleId, bool isChosen) {
    if (isChosen)
        selectedTitleIdList_.push_back(titleId);
    else
        std::erase(selectedTitleIdList_, titleId);
}

void NewTabTitleFilterController::OnNotExchangeCheck() {
    isCheckNotExchange_ = !isCheckNotExchange_;
    UpdateCheckBox();
}

void NewTabTitleFilterController::UpdateCheckBox() const {
    filterPanel_->Child("Below/NotExchangeCheck")
        ->Get<Sprite>()
        ->SetPictureName(isCheckNotExchange_ ? "btn_check_on" : "btn_check_off");
}

// Clears only the edited choice. The page keeps its filter until the reader confirms.
void NewTabTitleFilterController::OnResetButton() {
    selectedTitleIdList_.clear();
    isCheckNotExchange_ = false;
    SetTitleButtonList();
    UpdateCheckBox();
}

void NewTabTitleFilterController::OnDecideButton() {
    Close();
    // A copy, so later taps in the panel don't change what ApplyTo uses when the page is built
    // again.
    appliedFilter_ = {selectedTitleIdList_, isCheckNotExchange_};
    const HomeScreen& home = *HomeScreen::Singleton();
    ApplyTo(*home.Host().First<NewTabController>());
    auto* scrolling = home.Get<HomeScrolling>();
    scrolling->BackToTop();
    scrolling->HideButtonGroupAndHideTopLink();  // the controls appear again when the reader scrolls
}

void NewTabTitleFilterController::ApplyTo(NewTabController& page) const {
    page.SetLayoutWithTitleFilter(appliedFilter_.titles, appliedFilter_.isOnlyNew);
}

static const auto type =
    ComponentType<NewTabTitleFilterController>("NewTabTitleFilterController")
        .Method("OnTapTitleFilterButton", &NewTabTitleFilterController::OnTapTitleFilterButton)
        .Method("OnNotExchangeCheck", &NewTabTitleFilterController::OnNotExchangeCheck)
        .Method("OnResetButton", &NewTabTitleFilterController::OnResetButton)
        .Method("OnDecideButton", &NewTabTitleFilterController::OnDecideButton);
