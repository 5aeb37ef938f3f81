// Tells the server which of its notifications the reader has opened.
#pragma once

#include "platform/scene/component.h"

// Reports which notifications the reader has opened.
class PushNotificationAchievementController : public Component {
public:
    // Reports that the reader has opened this notification. `notice`: JSON from the device, such as
    // {"reserve_id": "12", "open_pattern_id": "1"}. Other texts are ignored.
    void SendAchievementLog(const std::string& notice);
};
