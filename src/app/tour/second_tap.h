// Taps a second time in the same place, like an impatient reader. The second tap must not start anything that
// wasn't there for the first one.
#pragma once

#include "platform/ui/touch_area.h"

class SecondTap {
public:
    explicit SecondTap(Vec2 place);  // create it before the first tap

    std::string Tap() const;  // returns what the tap has started, or "" if nothing new

private:
    Vec2 place_;
    Ref<TouchArea> firstArea_;
};
