// Lets what a page points at pulse, until it is stopped.
#pragma once

#include "platform/ui/tween.h"

class TutorialPageTween : public TweenScale {
public:
    void Stop();

protected:
    void OnCreate() override;
};
