// What the call for the reader's state says of the device.
#pragma once

#include "core/device/device_info.h"
#include "shell/calls/fields.h"

inline Fields DeviceFields() {
    return {{"country_code", DeviceInfo::Country()},
            {"language_code", DeviceInfo::Language()},
            {"device_time", DeviceInfo::DeviceTime()},
            {"connection_type", DeviceInfo::ConnectType()},
            {"push_notification_setting_flag", DeviceInfo::PushNotificationSettings() ? "1" : "0"}};
}
