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
    void OnPause(bool paused) override;  // applies a waiting change when the app is used again

private:
    // The server's numbers for kinds of notifications. AppNews: about the whole app. Title: about the
    // reader's favourite titles. EndOfBreak: the end of a character's break in the reader's room. Swoonpick:
    // the reader can read the next episode of a serial.
    enum Type { All = 1, AppNews, Title, Subscription, DailyFree, EndOfBreak, Swoonpick };

    // The reader's new choice for one kind of notifications.
    struct Change {
        int type = 0, titleId = 0;  // `type`: a Type; `titleId`: their title, or 0 for all titles
        bool isOn = false;
    };

    Task<> ShowPopuptask();  // shows the settings; first turns all off if the device blocks them
    void Show() const;       // shows which notifications are on
    // Starts ApplyChange, if the change is possible: while all notifications are off, the reader can only
    // turn them on again.
    void StartChange(const Change& change);
    Task<> ApplyChange(Change change);        // asks the reader if necessary, then sends the change
    Task<> SetPushNoticeData(Change change);  // sends the change to the server
    Task<> ApplyPendingChange();              // sends the waiting change, if the device now allows it

    // Sent once the reader has allowed notifications in the device's settings.
    std::optional<Change> pendingChange_;
};
