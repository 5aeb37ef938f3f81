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

    void ShowMenuFor(ShelfPage& page);  // shows the choices for this list
    void HideMenu();                    // hides the menu, for a list without filters

    void OnTapConditionButton();  // opens or closes the filters
    void OnSearch();
    void OnInputValueChanged();  // ends the search if the field is empty
    void OnTapLayoutBand() { SetLayout(Bookshelf::LAYOUT_TYPE::Band); }  // shows the stories as rows
    void OnTapLayoutTile() { SetLayout(Bookshelf::LAYOUT_TYPE::Tile); }

    Ref<InputField> searchField;
    Ref<PullDown> sort;      // drop-down list of sort orders
    Ref<Object> row;         // search field, sort order and buttons
    Ref<Object> panel;       // the filters
    Ref<Widget> background;  // grows when the filters open

protected:
    void OnCreate() override;

private:
    void FillPanel();                               // shows the filters for the current list
    void FillCheckboxes();                          // creates the filters that are checkboxes
    void OnTapCheckbox(int index, bool isChosen);   // turns a filter on or off
    void OnTapTitle(int titleId, bool isChosen);    // adds or removes a title in the filter
    void OnChangePullDown();                        // changes the sort order
    void SetLayout(Bookshelf::LAYOUT_TYPE layout);  // shows the stories as rows or as tiles
    void HighlightLayoutButton() const;
    void ShowFilters(bool isOpen);
    void ApplyChoices();  // stores the choices and updates the list

    Ref<ShelfPage> page_;      // the list to which the menu belongs
    std::string searchInput_;  // the search text for all lists
};
