// The server's notices: a stack of buttons over the home's list, one for each kind of notice.
#pragma once

#include "platform/scene/object.h"

class NotificationContainer : public Component {
public:
    void CreateButtons();
    bool HasNotices() const;

    Ref<Object> popupButtons;

private:
    void CreateButton(int actionType);
    void ShowNoticeCount() const;
    // Marks the notice as read on the server after a tap, and shows it if that worked.
    Task<> OpenSend(int actionType);
    void ActionNotification(int actionType) const;
};
