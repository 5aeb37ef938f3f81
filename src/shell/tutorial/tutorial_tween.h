// Makes the pointer of a tutorial bounce.
#pragma once

#include "platform/ui/tween.h"

class TutorialTween : public TweenPosition {
public:
    void Reposition();  // makes the pointer bounce around its new position; call it after moving it

protected:
    void OnCreate() override;
};
