/*
 * Creates the notification channel and keeps the device's push token in a cache.
 */
#include "core/device/tc_fcm.h"

#include "platform/device/notifications.h"

namespace Tacet::TcFcm {

namespace {
RunState<std::string> token;
}

void SetPushToken() {
    Service<Notifications>().CreateChannel();
    const std::string current = Service<Notifications>().PushToken();
    // An empty answer doesn't replace a cached token here, unlike in GetPushToken(true).
    if (!current.empty()) token = current;
}

std::string GetPushToken(bool isUpdateCache) {
    if (isUpdateCache || token->empty()) token = Service<Notifications>().PushToken();
    return token;
}

}  // namespace Tacet::TcFcm
