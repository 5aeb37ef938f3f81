// A knob on a line, to choose a value from 0 to 1.
#pragma once

#include "platform/ui/ui.h"

// The slider's object is the area to touch. The knob follows the finger.
class Slider : public Component {
public:
    Event<> changed;  // the reader has moved the knob

    float Value() const { return value_; }
    void SetValue(float value);
    void SetThumb(Ref<Widget> thumb) { thumb_ = thumb; }  // the knob; needs its pivot in the middle
    void SetFill(Ref<Widget> fill) { fill_ = fill; }      // the part of the line before the knob

protected:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    void Follow(const Touch& touch);
    void Show() const;

    float value_ = 0;
    Ref<Widget> thumb_, fill_;
};
