// The marks on the bookshelf's tabs: something has come since the reader last looked there. Once they have
// looked at all lists, the mark in the footer goes.
#pragma once

#include "interfaces/bookshelf.h"
#include "platform/scene/object.h"

// On the object with the tabs, which are named as their lists are.
class NewMarks : public Component {
public:
    void SetNewDate(Bookshelf::TAB shown);  // the lists have come anew
    void Move(Bookshelf::TAB from, Bookshelf::TAB to);

protected:
    void OnDestroy() override { SetFooterNew(); }

private:
    Object* Mark(Bookshelf::TAB tab) const;
    void SetFooterNew();

    std::array<bool, 4> checkedNew_{};  // the lists that the reader has looked at, by their tab
};
