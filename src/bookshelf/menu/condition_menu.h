// The menu above a list of the bookshelf: a search field, the sort order, buttons for rows or tiles, and a
// panel with filters, which pushes the list down when it opens.
#pragma once

#include "bookshelf/list/shelf_page.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/pull_down.h"

class ConditionMenu : public Component {
public:
    Event<> changed;       // the list has been updated, because the reader has changed their choices
    Event<float> resized;  // sends the menu's new height in layout units, including the tabs

    void ShowMenuFor(ShelfPage& page);
    void HideMenu();  // for a list without filters

    void OnTapConditionButton();  // opens or closes the filters
    void OnSearch();
    void OnInputValueChanged();
    void OnTapLayoutBand() { SetLayout(Bookshelf::LAYOUT_TYPE::Band); }
    void OnTapLayoutTile() { SetLayout(Bookshelf::LAYOUT_TYPE::Tile); }

    Ref<InputField> searchField;
    Ref<PullDown> sort;
    Ref<Object> row;         // search field, sort order and buttons
    Ref<Object> panel;       // the filters
    Ref<Widget> background;  // grows when the filters open

protected:
    void OnCreate() override;

private:
    void FillPanel();
    void FillCheckboxes();
    void OnTapCheckbox(int index, bool isChosen);
    void OnTapTitle(int titleId, bool isChosen);
    void OnChangePullDown();
    void SetLayout(Bookshelf::LAYOUT_TYPE layout);
    void HighlightLayoutButton() const;
    void ShowFilters(bool isOpen);
    void ApplyChoices();

    Ref<ShelfPage> page_;
    std::string searchInput_;  // the same for all lists
};
