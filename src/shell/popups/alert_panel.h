// Warns the reader that too many popups are open. Shows the hidden child "AlertPanel" of the object
// "HeaderFooterPanel".
#pragma once

#include "platform/scene/object.h"

class AlertPanel : public Component {
public:
    // Shows the warning; `callback` runs when the reader closes it.
    void OnAlertPanel(std::function<void()> callback);

private:
    void OnTapCloseButton();

    Ref<Object> alertpanel_;
    std::function<void()> callback_;
};
