// A finger that taps once more in the same place, as that of a hasty reader. What the first tap has asked,
// the second must not answer.
#pragma once

#include "platform/scene/object.h"

class SecondTap {
public:
    SecondTap();  // before the first one

    std::string At(Vec2 place) const;  // returns what it has answered; "" if nothing

private:
    std::vector<Ref<Object>> known_;  // questions that were there already
};
