// Popup to choose which notifications the reader gets. The server stores the choices; User().pushNoticeList
// has the latest ones.
#pragma once

#include "platform/ui/ui.h"

class NotificationSettingPopup : public Component {
public:
    static void Open();

    void OnTapSwitch(int type);  // turns this Type of notifications on or off

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;

private:
    // The server's numbers for kinds of notifications. AppNews: about the whole app. Title: about the
    // reader's favourite titles. Swoonpick: the reader can read the next episode of a serial.
    enum Type { All = 1, AppNews, Title, Subscription, DailyFree, EndOfBreak, Swoonpick };

    struct Change {
        int type = 0, titleId = 0;  // `type`: a Type; `titleId`: 0 for all titles
        bool isOn = false;
    };

    Task<> ShowPopuptask();  // shows the settings; first turns all off if the device blocks them
    void Show() const;
    // Starts ApplyChange, if the change is possible: while all notifications are off, the reader can only
    // turn them on again.
    void StartChange(const Change& change);
    Task<> ApplyChange(Change change);
    Task<> SetPushNoticeData(Change change);
    Task<> ApplyPendingChange();

    // Sent once the reader has allowed notifications in the device's settings.
    std::optional<Change> pendingChange_;
};
