// Says that the app is too old for its server. It can't be left: whoever comes back from the store without
// the new version sees it again.
#pragma once

#include "platform/scene/component.h"

class UpdateMessagePopup : public Component {
public:
    static void RepeatForceUpdateMessage();
    void OnOkButton();
};
