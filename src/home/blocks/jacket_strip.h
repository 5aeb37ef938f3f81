// A row of story covers that scrolls sideways. Add this component to the scroll view. The covers are copies
// of the first template in the object tree below it.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class JacketStrip : public Component {
public:
    Object& Add();  // adds a cover, which is named by its number, such as "01"
    std::size_t Count() const;
    void Arrange();  // lays out the covers; call it when all are added
};
