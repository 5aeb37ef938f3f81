// What the server has to tell the reader, over the home's list: a button for each kind of notice, in a stack.
#pragma once

#include "platform/scene/object.h"

class NotificationContainer : public Component {
public:
    void CreateButtons();  // for the notices that the home's data have now
    bool HasNotices() const;

    Ref<Object> popupButtons;

private:
    void CreateButton(int actionType);
    void ShowNoticeCount() const;
    Task<> OpenSend(int actionType);
    void ActionNotification(int actionType) const;
};
