// A small panel over the home that a flick of the finger sends away, wherever it begins.
#pragma once

#include "platform/scene/component.h"
#include "platform/ui/touches.h"

class FlickedPanel : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

    // In units: `start` is counted from the lower left corner of the screen. Only flicks that go up or down.
    virtual void OnFlick(Vec2 start, float up) = 0;

private:
    void OnTouch(const Touch& touch);

    int handler_ = 0;
};
