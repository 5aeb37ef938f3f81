// Warns that too many popups are open. The header holds its box, hidden.
#pragma once

#include "platform/scene/object.h"

class AlertPanel : public Component {
public:
    void OnAlertPanel(std::function<void()> callback);  // when the reader has closed it

private:
    void OnTapCloseButton();

    Ref<Object> alertpanel_;
    std::function<void()> callback_;
};
