// A strip of jackets that slides sideways. It stands on the scroll view; the jackets
// are copies of the first template below.
#pragma once

#include "platform/ui/lists/scroll_view.h"

class JacketStrip : public Component {
public:
    Object& Add();  // named by its number: "01"
    std::size_t Count() const;
    void Arrange();  // once all are there
};
