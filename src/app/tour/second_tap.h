// A finger that taps once more in the same place, as that of a hasty reader. It means what lay there for the
// first tap, and must begin nothing else.
#pragma once

#include "platform/ui/touch_area.h"

class SecondTap {
public:
    explicit SecondTap(Vec2 place);  // before the first one

    std::string Tap() const;  // returns what it has begun; "" if nothing new

private:
    Vec2 place_;
    Ref<TouchArea> first_;
};
