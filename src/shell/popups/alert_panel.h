// Warns the reader that too many popups are open. Shows the hidden child "AlertPanel" of the object
// "HeaderFooterPanel".
#pragma once

#include "platform/scene/object.h"

class AlertPanel : public Component {
public:
    // Shows the warning, and runs `callback` when the reader closes it.
    void OnAlertPanel(std::function<void()> callback);

private:
    void OnTapCloseButton();  // hides the warning, and runs the callback

    Ref<Object> alertpanel_;
    std::function<void()> callback_;
};
