// A knob on a line, for a value between 0 and 1.
#pragma once

#include "platform/ui/ui.h"

// Its object is the area to touch: the knob goes where the finger is.
class Slider : public Component {
public:
    Event<> changed;  // by a finger

    float Value() const { return value_; }
    void SetValue(float value);
    void SetThumb(Ref<Widget> thumb) { thumb_ = thumb; }  // with its pivot in the middle
    void SetFill(Ref<Widget> fill) { fill_ = fill; }      // the line from its start to the thumb

protected:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    void Follow(const Touch& touch);
    void Show() const;

    float value_ = 0;
    Ref<Widget> thumb_, fill_;
};
