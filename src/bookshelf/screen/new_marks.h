// The badges on the bookshelf's tabs. A badge means that the list has changed since the reader last opened
// it. When the reader has seen all lists, the badge in the footer disappears.
#pragma once

#include "interfaces/bookshelf.h"
#include "platform/scene/object.h"

// A component of the object that contains the tabs. Each tab's object is named after its value in TAB.
class NewMarks : public Component {
public:
    void SetNewDate(Bookshelf::TAB shown);  // shows the badges; call it when the lists have loaded
    // Hides the badge of `from`, and stores that the reader has seen `to`. Call it when they change the tab.
    void ChangeTab(Bookshelf::TAB from, Bookshelf::TAB to);

protected:
    void OnDestroy() override { SetFooterNew(); }

private:
    Object* BadgeOf(Bookshelf::TAB tab) const;
    void SetFooterNew();

    std::array<bool, 4> seenLists_{};
};
