// A small panel over the home that the reader can flick away. OnFlick is called for flicks anywhere on the
// screen.
#pragma once

#include "platform/scene/component.h"
#include "platform/ui/touches.h"

class FlickedPanel : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

    // Called for vertical flicks. `start` is the position in units from the lower left corner, `up` the
    // distance in units.
    virtual void OnFlick(Vec2 start, float up) = 0;

private:
    void OnTouch(const Touch& touch);

    int touchHandlerId_ = 0;
};
