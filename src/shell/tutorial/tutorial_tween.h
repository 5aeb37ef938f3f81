// Lets the pointer of a tutorial bounce.
#pragma once

#include "platform/ui/tween.h"

class TutorialTween : public TweenPosition {
public:
    void Reposition();  // after the pointer has been moved

protected:
    void OnCreate() override;
};
