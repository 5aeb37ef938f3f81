// Makes the pointer of a tutorial bounce.
#pragma once

#include "platform/ui/tween.h"

class TutorialTween : public TweenPosition {
public:
    void Reposition();  // call it after moving the pointer

protected:
    void OnCreate() override;
};
