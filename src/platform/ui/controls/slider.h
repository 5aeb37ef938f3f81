// A knob on a line, for a value between 0 and 1.
#pragma once

#include "platform/ui/ui.h"

class Slider : public Component {
public:
    Event<> changed;  // by a finger, or by SetValue

    float Value() const { return value_; }
    void SetValue(float value);
    // A finger moves it along this widget; the fill is as long as the value says.
    void SetThumb(Ref<Widget> thumb) { thumb_ = thumb; }
    void SetFill(Ref<Widget> fill) { fill_ = fill; }

protected:
    void OnCreate() override;

private:
    void Follow(const Touch& touch);
    void Show();

    float value_ = 0;
    Ref<Widget> thumb_, fill_;
};
