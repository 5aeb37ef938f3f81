// Tells the server which of its notifications the reader has opened.
#pragma once

#include "platform/scene/component.h"

class PushNotificationAchievementController : public Component {
public:
    // `notice`: JSON from the device, such as {"reserve_id": "12", "open_pattern_id": "1"}. Other texts are
    // ignored.
    void SendAchievementLog(const std::string& notice);
};
