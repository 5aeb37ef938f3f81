// Dims the whole screen except for one area.
#pragma once

#include "platform/ui/widget.h"

class Spotlight : public Widget {
public:
    // `place` is in the widget's units. If it is empty, everything is dimmed.
    void SetBrightArea(const Rect& place, bool isRound = false) {
        Change(brightArea_, place);
        Change(isRound_, isRound);
    }
    void Paint(Painter& painter) override;

private:
    Rect brightArea_;
    bool isRound_ = false;
};
