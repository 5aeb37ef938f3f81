// Shows the time that is left of the character's break or, outside of a break, the number of touches until
// the next one. Its object needs the children "Time" with "TimeLabel", "Touch" with "Label", and
// "RewardIcon", which is visible if a video can shorten the break.
#pragma once

#include "platform/ui/ui.h"

class BreakIndicator : public Component {
public:
    // Shows the time left of the break or, without a break, the touches until the next one. Also schedules or
    // cancels the notification about the break's end. `withEffect`: enlarges the text for a moment, and fires
    // `changed`.
    void SwitchLimitTimeLabel(bool withEffect);

    Event<> changed;  // fired when a break has started or ended, or a touch has counted

protected:
    void OnUpdate() override;

private:
    void ShowBreak(bool withEffect);    // shows the time left of the break, and schedules its notification
    void ShowTouches(bool withEffect);  // shows the touches until the next break; cancels the notification
    void ShowTime();                    // updates the time left of the break

    bool isCountDownFlag_ = false;  // true: counts down a break; false: shows the touches until the next one
};
