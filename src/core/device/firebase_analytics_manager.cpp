/*
 * Collects an event name for each scene shown and passes the names on from OnUpdate() once the
 * service is ready.
 */
#include "core/device/firebase_analytics_manager.h"

#include "platform/device/analytics.h"
#include "platform/scene/component_types.h"

namespace {
RunState<std::vector<std::string>> waiting;
}

void FirebaseAnalyticsManager::AnalyticsLoadScene(const std::string& sceneName) {
    waiting->push_back("scene_" + sceneName);
}

void FirebaseAnalyticsManager::OnUpdate() {
    if (waiting->empty() || !Service<Analytics>().IsReady()) return;
    // The queue is emptied before the loop, so no name is counted twice.
    for (const std::string& event : std::exchange(*waiting, {})) Service<Analytics>().Count(event);
}

static const auto type = ComponentType<FirebaseAnalyticsManager>("FirebaseAnalyticsManager");
