// Dims the screen but for one place.
#pragma once

#include "platform/ui/widget.h"

class Spotlight : public Widget {
public:
    // In the widget's units; an empty place dims all.
    void Light(const Rect& place, bool isRound = false) {
        Change(place_, place);
        Change(isRound_, isRound);
    }
    void Paint(Painter& painter) override;

private:
    Rect place_;
    bool isRound_ = false;  // as buttons are
};
