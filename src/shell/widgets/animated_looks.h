// What an animation of an object can drive: how much of its sprite shows, and the colour of its widget.
#pragma once

#include "platform/ui/ui.h"

class FillAmountUpdater : public Component {
public:
    float FillAmount = 0;

protected:
    void OnUpdate() override;

private:
    float Value_ = 0;  // the sprite has this
};

class WidgetColorAnimator : public Component {
public:
    Color ColorTint;

protected:
    void OnUpdate() override;
};
