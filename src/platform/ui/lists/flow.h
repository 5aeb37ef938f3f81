// Arranges cells of any width next to each other, from the left. A cell that doesn't fit begins a new line.
// The upper left corner of the first cell is at (0, 0).
#pragma once

#include "platform/ui/lists/arrangement.h"

class Flow : public Arrangement {
public:
    void SetWidth(float width) { width_ = width; }
    float Width() const { return width_; }
    void SetGap(Vec2 gap) { gap_ = gap; }  // to the right of a cell and below it

    // Valid after the cells have been arranged.
    int LineCount() const { return lineCount_; }
    float Height() const { return height_; }

protected:
    void Place(const std::vector<Object*>& cells) override;

private:
    float width_ = 0;
    Vec2 gap_{10};
    int lineCount_ = 0;
    float height_ = 0;
};
