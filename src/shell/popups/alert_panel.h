// Warns the reader that too many popups are open: shows its object's hidden child "AlertPanel".
#pragma once

#include "platform/scene/object.h"

class AlertPanel : public Component {
public:
    // Shows the warning, and runs `callback` when the reader closes it.
    void OnAlertPanel(std::function<void()> callback);

private:
    void OnTapCloseButton();

    Ref<Object> alertpanel_;
    std::function<void()> callback_;
};
