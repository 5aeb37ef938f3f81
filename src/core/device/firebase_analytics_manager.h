// Counts how often scenes are shown. Events wait until the analytics service is ready.
#pragma once

#include "platform/scene/component.h"

class FirebaseAnalyticsManager : public Component {
public:
    // Counts that this scene is shown; loads nothing.
    static void AnalyticsLoadScene(const std::string& sceneName);

protected:
    void OnUpdate() override;
};
