// Counts how often scenes are shown. Events wait until the analytics service is ready.
#pragma once

#include "platform/scene/component.h"

class FirebaseAnalyticsManager : public Component {
public:
    static void AnalyticsLoadScene(const std::string& sceneName);  // counts it as shown once more

protected:
    void OnUpdate() override;  // sends the waiting events
};
