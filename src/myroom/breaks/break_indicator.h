// What is left of the character's break or, without one, how many touches it is until the next. Its object
// has the faces "Time" with "TimeLabel" and "Touch" with "Label", and the mark "RewardIcon": a video can
// shorten the break.
#pragma once

#include "platform/ui/ui.h"

class BreakIndicator : public Component {
public:
    // Shows what MyRoom() says now; `withEffect`: with a pulse.
    void SwitchLimitTimeLabel(bool withEffect);

    Event<> changed;  // with a pulse: a break has begun, or touches count

protected:
    void OnUpdate() override;

private:
    void ShowBreak(bool withEffect);
    void ShowTouches(bool withEffect);
    void ShowTime();

    bool isCountDownFlag_ = false;
};
