// Notices of the app's own, which the device shows later.
#pragma once

#include "core/device/tc_plugin.h"

namespace LocalPushHelper {

// After `time` seconds. It takes the place of one with the same tag.
inline void ReserveLocalPush(const std::string& message, int time, int tag) {
    Tacet::TcPlugin::ReserveLocalPush(message, time, tag);
}
inline void CancelLocalPush(int tag) { Tacet::TcPlugin::CancelLocalPush(tag); }

}  // namespace LocalPushHelper
