// Shows which part of a vertical list is visible, with a thumb on a track. The track is its object's widget.
#pragma once

#include "platform/ui/touches.h"
#include "platform/ui/widget.h"

class ScrollBar : public Component {
public:
    Event<float> changed;  // SetValue was called, so the list must scroll there

    float Value() const { return value_; }  // 0 at the start of the list, 1 at its end
    void SetValue(float value, bool notify = true);
    // The visible share of the list, from 0 to 1. It shrinks while the list is pulled beyond its end.
    float ThumbSize() const { return thumbSize_; }
    void Show(float value, float thumbSize);  // moves and resizes the thumb; doesn't fire `changed`

    void SetThumb(Ref<Widget> thumb) { thumb_ = thumb; }  // needs its pivot in the middle

protected:
    void OnEnable() override { PlaceThumb(); }

private:
    void PlaceThumb() const;

    Ref<Widget> thumb_;
    float value_ = 0, thumbSize_ = 1;
};
