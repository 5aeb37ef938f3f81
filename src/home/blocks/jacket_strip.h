// A row of story covers that scrolls sideways. Add it to the scroll view; the covers are copies of the first
// template below it.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class JacketStrip : public Component {
public:
    Object& Add();  // its name is its number: "01"
    std::size_t Count() const;
    void Arrange();  // call it when all covers are added
};
