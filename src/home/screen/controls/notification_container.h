// The server's notices: a stack of buttons over the home's list, one for each kind of notice.
#pragma once

#include "platform/scene/object.h"

class NotificationContainer : public Component {
public:
    void CreateButtons();  // creates buttons for the notices in the home's data
    bool HasNotices() const;

    Ref<Object> popupButtons;

private:
    void CreateButton(int actionType);
    void ShowNoticeCount() const;
    // Called after a tap: marks the notice as read on the server, and shows it if that worked.
    Task<> OpenSend(int actionType);
    void ActionNotification(int actionType) const;  // shows the notice
};
