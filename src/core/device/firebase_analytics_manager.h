// Counts the scenes that are shown. What comes before the service is ready waits for it.
#pragma once

#include "platform/scene/component.h"

class FirebaseAnalyticsManager : public Component {
public:
    static void AnalyticsLoadScene(const std::string& sceneName);

protected:
    void OnUpdate() override;
};
