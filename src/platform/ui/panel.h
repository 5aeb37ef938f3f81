// A group of widgets that are drawn together, on top of panels with a lower depth. It can fade as a whole,
// and hide everything outside its clip region.
#pragma once

#include "platform/ui/visible.h"

class Panel : public Visible {
public:
    int Depth() const { return depth_; }
    void SetDepth(int depth) { Change(depth_, depth); }
    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha) { Change(alpha_, alpha); }

    // The clip region, in the panel's units. A size of 0 shows everything.
    void SetClip(Vec2 size, Vec2 center = Vec2(0)) {
        SetClipSize(size);
        SetClipCenter(center);
    }
    void SetClipSize(Vec2 size) { Change(clipSize_, size); }
    void SetClipCenter(Vec2 center) { Change(clipCenter_, center); }
    void SetSoftness(Vec2 softness) { Change(softness_, softness); }  // width of the fade-out, in units
    // Moves the clip region when a list scrolls (scroll_view.h).
    void SetClipOffset(Vec2 offset) { Change(clipOffset_, offset); }

    Vec2 ClipSize() const { return clipSize_; }
    Vec2 ClipCenter() const { return clipCenter_; }
    Vec2 ClipOffset() const { return clipOffset_; }
    Vec2 Softness() const { return softness_; }
    std::optional<Rect> ClipRegion() const;  // including its offset

private:
    int depth_ = 0;
    float alpha_ = 1;
    Vec2 clipSize_{0}, clipCenter_{0}, clipOffset_{0}, softness_{0};
};
