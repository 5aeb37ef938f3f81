#include "core/device/tc_fcm.h"

#include "platform/device/notifications.h"

namespace Tacet::TcFcm {

namespace {
RunState<std::string> token;
}

void SetPushToken() {
    Device<Notifications>().CreateChannel();
    GetPushToken();
}

std::string GetPushToken(bool isUpdateCache) {
    if (isUpdateCache || token->empty()) token = Device<Notifications>().PushToken();
    return token;
}

}  // namespace Tacet::TcFcm
