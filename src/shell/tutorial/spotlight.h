// Dims the screen but for one place.
#pragma once

#include "platform/ui/widget.h"

class Spotlight : public Widget {
public:
    void Light(const Rect& place) { Change(place_, place); }  // in the widget's units; an empty one dims all
    void Paint(Painter& painter) override;

private:
    Rect place_;
};
