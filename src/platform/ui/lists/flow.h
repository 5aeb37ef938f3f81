// Cells of any width, side by side from the left; one that doesn't fit any more begins the next line. The
// first one's upper left corner is at 0 0.
#pragma once

#include "platform/ui/lists/arrangement.h"

class Flow : public Arrangement {
public:
    void SetWidth(float width) { width_ = width; }
    float Width() const { return width_; }
    void SetGap(Vec2 gap) { gap_ = gap; }  // beside and below a cell

    // As they were laid out last.
    int Lines() const { return lines_; }
    float Height() const { return height_; }

protected:
    void Place(const std::vector<Object*>& cells) override;

private:
    float width_ = 0;
    Vec2 gap_{10};
    int lines_ = 0;
    float height_ = 0;
};
