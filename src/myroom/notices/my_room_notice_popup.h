// A popup that turns the room's notifications on and off: one on the home screen, about affection that the
// reader got for a story, and one on the device at the end of a break.
#pragma once

#include "platform/ui/ui.h"

class MyRoomNoticePopup : public Component {
public:
    // `buttonNonActionFlag`: 1 if the notification about breaks can't be changed.
    void SetLayout(int buttonNonActionFlag);

    void OnTapScoreClearNoticeChangeButton();  // turns the notification about affection on or off
    void OnTapEndofBreakNoticeChangeButton();
    void OnHelpButton();

protected:
    void OnPause(bool paused) override;

private:
    Object& HomeNoticeSection() const;
    Object& BreakNoticeSection() const;
    void ShowBreakNoticeSetting();
    Task<> SetPushNoticeData(bool isOn);

    bool isInDeviceSettings_ = false;
};
