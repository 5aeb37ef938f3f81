// Notices of the app's own, which the device shows later.
#pragma once

#include "core/device/tc_plugin.h"
#include "core/net/cairn_config.h"

namespace LocalPushHelper {

using CairnConfig::LOCALPUSH_TYPE;
using enum LOCALPUSH_TYPE;
constexpr LOCALPUSH_TYPE Test{95};  // of the developers, with the ids 0 to 4

// The number under which the device knows a notice. Unsigned, because the server's ids may be as large as
// they like.
inline int Tag(LOCALPUSH_TYPE type, int id) {
    return static_cast<int>(static_cast<std::uint32_t>(type) + static_cast<std::uint32_t>(id));
}

// After `time` seconds. It takes the place of one of the same type and id.
inline void ReserveLocalPush(const std::string& message, int time, LOCALPUSH_TYPE type, int id = 0) {
    Tacet::TcPlugin::ReserveLocalPush(message, time, Tag(type, id));
}
inline void CancelLocalPush(LOCALPUSH_TYPE type, int id = 0) {
    Tacet::TcPlugin::CancelLocalPush(Tag(type, id));
}

}  // namespace LocalPushHelper
