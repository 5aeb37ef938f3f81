// The server's notices: a stack of buttons over the home's list, one for each kind of notice.
#pragma once

#include "platform/scene/object.h"

class NotificationContainer : public Component {
public:
    void CreateButtons();  // creates buttons for the notices in the home's data
    bool HasNotices() const;

    Ref<Object> popupButtons;  // contains the buttons for the notices

private:
    void CreateButton(int actionType);  // adds the button for this kind of notice
    void ShowNoticeCount() const;       // shows how many other notices there are
    // Marks the notice as read on the server after a tap, and shows it if that worked.
    Task<> OpenSend(int actionType);
    void ActionNotification(int actionType) const;  // hides the button and shows the notice or its page
};
