// Tells the server which of its notices readers open.
#pragma once

#include "platform/scene/component.h"

class PushNotificationAchievementController : public Component {
public:
    // From the device: {"reserve_id": "12", "open_pattern_id": "1"}. What isn't such a text is left alone.
    void SendAchievementLog(const std::string& notice);
};
