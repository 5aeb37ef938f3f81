// Schedules notifications that the device shows later.
#pragma once

#include "core/device/tc_plugin.h"
#include "core/net/cairn_config.h"

namespace LocalPushHelper {

using CairnConfig::LOCALPUSH_TYPE;
using enum LOCALPUSH_TYPE;
constexpr LOCALPUSH_TYPE Test{95};  // for the developer tools, with the ids 0 to 4

// Returns the tag by which the device tells notifications apart. Adds unsigned numbers, because the server's
// ids may be so large that the sum overflows.
inline int Tag(LOCALPUSH_TYPE type, int id) {
    return static_cast<int>(static_cast<std::uint32_t>(type) + static_cast<std::uint32_t>(id));
}

// Shows a notification after `time` seconds. It replaces one with the same type and id.
inline void ReserveLocalPush(const std::string& message, int time, LOCALPUSH_TYPE type, int id = 0) {
    Tacet::TcPlugin::ReserveLocalPush(message, time, Tag(type, id));
}
inline void CancelLocalPush(LOCALPUSH_TYPE type, int id = 0) {
    Tacet::TcPlugin::CancelLocalPush(Tag(type, id));
}

}  // namespace LocalPushHelper
