/*
 * Keeps the controls above a bookshelf list in step with the choices of the page being shown.
 * ShowMenuFor has to run first, because it sets page_, which handlers such as OnTapTitle use
 * without a check. A handler changes page_->choices or searchInput_ and then calls ApplyChoices,
 * which stores the choices, filters the page again and tells the listeners. ShowFilters is the
 * place where the menu's height is computed and sent.
 */
#include "bookshelf/menu/condition_menu.h"

#include "bookshelf/texts.h"
#include "core/net/cairn_config.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/widgets/filters/checkbox_condition_base.h"
#include "shell/widgets/filters/label_button_list.h"
#include "shell/widgets/filters/title_conditions.h"

using namespace Bookshelf;

namespace {

// Heights in layout units. kTabs: the bookshelf's tabs. kRow: the object "Row" below them, with the search
// box, the sort order and the buttons.
constexpr float kTabs = 58, kRow = 118;
constexpr Color kChosen = CairnConfig::COLOR_NAVY, kResting{0.72f, 0.7f, 0.77f, 1};

// Adds `value` if it is chosen; otherwise removes it.
template <class T>
void Choose(std::vector<T>& among, T value, bool isChosen) {
    // Erasing first keeps a value from being listed twice. Choosing 7 in {7, 3} gives {3, 7}, and
    // unchoosing it gives {3}.
    std::erase(among, value);
    if (isChosen) among.push_back(value);
}

}  // namespace

// The listeners are added once and look up page_ when they run, so they act on the page that was
// shown last.
void ConditionMenu::OnCreate() {
    sort->changed.Add(this, [this] { OnChangePullDown(); });
    panel->First<LabelButtonList>()->toggled.Add(
        this, [this](int title, bool isChosen) { OnTapTitle(title, isChosen); });
}

void ConditionMenu::ShowMenuFor(ShelfPage& page) {
    page_ = &page;
    row->SetShown(true);
    std::vector<std::string> labels;
    for (const SortItem& item : SortOrdersOf(page.tab)) labels.emplace_back(item.label);
    sort->SetItems(labels);
    // The result of the search is used without a test for the end, so the page's sort must be one
    // of its tab's orders. Choices::Load keeps to this by ignoring a stored order that the tab
    // doesn't offer. A tab without orders needs HideMenu instead.
    sort->Select(std::ranges::find(SortOrdersOf(page.tab), page.choices.sort, &SortItem::sort)->label);
    HighlightLayoutButton();
    // Needs page_ to be set already, so that the height includes the row: 58 + 118 = 176.
    ShowFilters(false);
    // The search text survives a change of list, so it narrows this one too. `changed` isn't
    // fired, as the reader hasn't changed a choice.
    page.Filter(searchInput_);
}

void ConditionMenu::HideMenu() {
    // Cleared before ShowFilters, which then leaves the row out and sends a height of 58.
    page_ = nullptr;
    row->SetShown(false);
    ShowFilters(false);
}

void ConditionMenu::ShowFilters(bool isOpen) {
    panel->SetShown(isOpen);
    // The panel is filled before its size is read for the height. With a panel of 200 units the
    // menu becomes 58 + 118 + 200 = 376 high. Filling reads page_, so the filters can open only
    // while a page is set.
    if (isOpen) FillPanel();
    row->Child("ConditionButton/Arrow")->SetRotation({0, 0, isOpen ? 90 : -90});
    const float height = kTabs + (page_ ? kRow : 0) + (isOpen ? panel->Get<Widget>()->Size().y : 0);
    background->SetHeight(height);
    resized.Fire(height);
}

void ConditionMenu::OnTapConditionButton() { ShowFilters(!panel->IsShown()); }

void ConditionMenu::FillPanel() {
    FillCheckboxes();
    std::vector<std::pair<int, bool>> titles;
    for (const int title : page_->TitleIds())
        titles.emplace_back(title, std::ranges::count(page_->choices.titleIds, title) > 0);
    ShowTitleConditions(*panel, titles);
}

void ConditionMenu::FillCheckboxes() {
    Object& place = *panel->Child("Checkboxes");
    // Removes the boxes of the previous opening; otherwise each opening would add another set.
    place.DestroyChildren();
    auto& boxes = *Layout::Load(CairnConfig::PREFAB_CHECKBOX_CONDITION)
                       ->Instantiate(&place)
                       ->Get<CheckboxConditionBase>();
    boxes.toggled.Add(this, [this](int index, bool isChosen) { OnTapCheckbox(index, isChosen); });
    using enum CheckboxConditionBase::CONDITION_TYPE;
    const auto name = [](auto value) { return std::string(EnumName(value)); };
    // Bought stories are filtered by read status, those of other tabs by discount. OnTapCheckbox
    // makes the same distinction and has to change together with this one.
    if (page_->tab == TAB::Purchased) {
        using enum READ_TYPE;
        const READ_TYPE chosen = page_->choices.readType;
        return boxes.CreateCheckbox(read, CheckboxConditionBase::three, Message::FilterReadStatus,
                                    {chosen == 未読, chosen == 読みかけ, chosen == 既読},
                                    {name(未読), name(読みかけ), name(既読)});
    }
    using enum DISCOUNT_TYPE;
    const auto isChosen = [this](DISCOUNT_TYPE type) {
        return std::ranges::count(page_->choices.discounts, type) > 0;
    };
    boxes.CreateCheckbox(discount, CheckboxConditionBase::two, Message::FilterDiscountStatus,
                         {isChosen(クーポン対象), isChosen(セール対象)},
                         {name(クーポン対象), name(セール対象)});
}

// The index is used directly as the enum's value: 2 means 読みかけ for bought stories and セール対象
// elsewhere. A read status replaces the one before, and unchoosing clears it, while several
// discounts can be chosen together.
void ConditionMenu::OnTapCheckbox(int index, bool isChosen) {
    Choices& choices = page_->choices;
    if (page_->tab == TAB::Purchased)
        choices.readType = isChosen ? static_cast<READ_TYPE>(index) : READ_TYPE::None;
    else
        Choose(choices.discounts, static_cast<DISCOUNT_TYPE>(index), isChosen);
    ApplyChoices();
}

void ConditionMenu::OnTapTitle(int titleId, bool isChosen) {
    Choose(page_->choices.titleIds, titleId, isChosen);
    ApplyChoices();
}

// The pull-down gives back a label, so labels must differ within a tab. They may repeat across
// tabs: SortLabelReading means Reading in one and Play in another, which is why only this tab's
// orders are searched.
void ConditionMenu::OnChangePullDown() {
    const auto sorts = SortOrdersOf(page_->tab);
    page_->choices.sort = std::ranges::find_if(sorts, [this](const SortItem& item) {
                              return item.label == sort->SelectedText();
                          })->sort;
    ApplyChoices();
}

void ConditionMenu::OnSearch() {
    // The text is taken over here and not while typing, so a filter changed in the meantime still
    // works with the last search.
    searchInput_ = searchField->Text();
    ApplyChoices();
}

// Typing doesn't start a search, but emptying the field ends it.
void ConditionMenu::OnInputValueChanged() {
    // The second condition avoids filtering again when no search was active.
    if (searchField->Text().empty() && !searchInput_.empty()) OnSearch();
}

// `changed` comes last, so that its listeners find the choices stored and the page filtered.
void ConditionMenu::ApplyChoices() {
    page_->choices.Save(page_->tab);
    page_->Filter(searchInput_);
    changed.Fire();
}

void ConditionMenu::SetLayout(LAYOUT_TYPE layout) {
    // A tap on the active layout does nothing; even an open filter panel stays open.
    if (page_->choices.layout == layout) return;
    page_->choices.layout = layout;
    HighlightLayoutButton();
    ShowFilters(false);
    ApplyChoices();
}

void ConditionMenu::HighlightLayoutButton() const {
    const bool isBand = page_->choices.layout == LAYOUT_TYPE::Band;
    row->Child("BandButton/Icon")->Get<Sprite>()->SetColor(isBand ? kChosen : kResting);
    row->Child("TileButton/Icon")->Get<Sprite>()->SetColor(isBand ? kResting : kChosen);
}

// The texts are independent of the members' names: "input" is searchField and "ground" is
// background. Renaming a member therefore doesn't require a new text.
static const auto type = ComponentType<ConditionMenu>("ConditionMenu")
                             .Field("input", &ConditionMenu::searchField)
                             .Field("sort", &ConditionMenu::sort)
                             .Field("row", &ConditionMenu::row)
                             .Field("panel", &ConditionMenu::panel)
                             .Field("ground", &ConditionMenu::background)
                             .Method("OnTapConditionButton", &ConditionMenu::OnTapConditionButton)
                             .Method("OnSearch", &ConditionMenu::OnSearch)
                             .Method("OnInputValueChanged", &ConditionMenu::OnInputValueChanged)
                             .Method("OnTapLayoutBand", &ConditionMenu::OnTapLayoutBand)
                             .Method("OnTapLayoutTile", &ConditionMenu::OnTapLayoutTile);
