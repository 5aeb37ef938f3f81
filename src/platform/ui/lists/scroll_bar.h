// Shows which part of a list is in view: a thumb on the upright track that its object's widget is.
#pragma once

#include "platform/ui/touches.h"
#include "platform/ui/widget.h"

class ScrollBar : public Component {
public:
    Event<float> changed;  // somebody has set the value: the list goes there

    float Value() const { return value_; }  // 0 at the start of the list, 1 at its end
    void SetValue(float value, bool tell = true);
    // The part that is in view, 0 to 1. It shrinks while the list is pulled past its end.
    float ThumbSize() const { return thumbSize_; }
    void Show(float value, float thumbSize);

    void SetThumb(Ref<Widget> thumb) { thumb_ = thumb; }  // one with its pivot in the middle

protected:
    void OnEnable() override { PlaceThumb(); }

private:
    void PlaceThumb() const;

    Ref<Widget> thumb_;
    float value_ = 0, thumbSize_ = 1;
};
