// Above a list of the bookshelf: a field to search it, its order, rows or tiles, and a panel with conditions
// that opens between them and the list.
#pragma once

#include "bookshelf/list/shelf_page.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/pull_down.h"

class ConditionMenu : public Component {
public:
    Event<> changed;       // the list shows something else now
    Event<float> resized;  // its height in units, with the tabs

    void Serve(ShelfPage& page);
    void Rest();  // there is nothing to choose

    void OnTapConditionButton();
    void OnSearch();
    void OnInputValueChanged();
    void OnTapLayoutBand() { SetLayout(Bookshelf::LAYOUT_TYPE::Band); }
    void OnTapLayoutTile() { SetLayout(Bookshelf::LAYOUT_TYPE::Tile); }

    Ref<InputField> input;
    Ref<PullDown> sort;
    Ref<Object> row;    // all that is always in view
    Ref<Object> panel;  // the conditions
    Ref<Widget> ground;

protected:
    void OnCreate() override;

private:
    void FillPanel();
    void FillCheckboxes();
    void OnCheckbox(int index, bool isChosen);
    void OnTitle(int titleId, bool isChosen);
    void OnChangePullDown();
    void SetLayout(Bookshelf::LAYOUT_TYPE layout);
    void ShowLayout() const;
    void Open(bool isOpen);
    void Apply();

    Ref<ShelfPage> page_;
    std::string searchInput_;  // what all lists are searched for
};
