// A popup that turns the room's notifications on and off: one appears on the home screen, the other on the
// device at the end of a break.
#pragma once

#include "platform/ui/ui.h"

class MyRoomNoticePopup : public Component {
public:
    // Shows the current settings. `buttonNonActionFlag`: 1 if the notification about breaks can't be changed.
    void SetLayout(int buttonNonActionFlag);

    void OnTapScoreClearNoticeChangeButton();  // switches the notification on the home screen
    void OnTapEndofBreakNoticeChangeButton();  // switches the notification at the end of a break
    void OnHelpButton();

protected:
    void OnPause(bool paused) override;

private:
    // The two parts of the popup, one for each notification.
    Object& HomeNoticeSection() const;
    Object& BreakNoticeSection() const;
    void ShowBreakNoticeSetting();
    Task<> SetPushNoticeData(bool isOn);  // tells the server whether to notify the reader when a break ends

    bool isInDeviceSettings_ = false;  // the reader is in the device's settings, to allow notifications
};
