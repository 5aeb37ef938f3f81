// A popup with settings for the room's notifications: one on the home, and one from the device at the end of
// a break.
#pragma once

#include "platform/ui/ui.h"

class MyRoomNoticePopup : public Component {
public:
    // Shows the current settings. `buttonNonActionFlag`: 1 if the notification about breaks can't be changed.
    void SetLayout(int buttonNonActionFlag);

    void OnTapScoreClearNoticeChangeButton();  // turns the notification on the home on or off
    void OnTapEndofBreakNoticeChangeButton();  // turns the notification at the end of a break on or off
    void OnHelpButton();

protected:
    void OnPause(bool paused) override;  // when the reader comes back: turns on what they have allowed

private:
    // The two parts of the popup, one for each notification.
    Object& HomeNoticeSection() const;    // for the notification on the home
    Object& BreakNoticeSection() const;   // for the notification at the end of a break
    void ShowBreakNoticeSetting();        // shows whether this notification is on
    Task<> SetPushNoticeData(bool isOn);  // stores the setting for breaks on the server

    bool isInDeviceSettings_ = false;  // the reader is in the device's settings, to allow notifications
};
