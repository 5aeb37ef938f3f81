// Shows the time that is left of the character's break or, outside of a break, the number of touches until
// the next one. Its object needs the children "Time" with "TimeLabel", "Touch" with "Label", and
// "RewardIcon", which is visible if a video can shorten the break.
#pragma once

#include "platform/ui/ui.h"

class BreakIndicator : public Component {
public:
    // Shows the current numbers. Also schedules or cancels the notification about the break's end.
    // `withEffect`: enlarges the text for a moment, and fires `changed`.
    void SwitchLimitTimeLabel(bool withEffect);

    Event<> changed;  // fired when a break has started or ended, or a touch has counted

protected:
    void OnUpdate() override;

private:
    void ShowBreak(bool withEffect);
    void ShowTouches(bool withEffect);
    void ShowTime();

    bool isCountDownFlag_ = false;
};
