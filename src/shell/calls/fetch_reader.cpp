/*
 * Both calls post the same device fields to the same path and differ only in what carries them,
 * Api or AsynchronousAPI. The fields are read when a call is made, not kept between calls.
 */
#include "shell/calls/fetch_reader.h"

#include "core/device/device_info.h"
#include "shell/calls/common_web_request.h"

namespace {

Fields DeviceFields() {
    // The list keeps each value as JSON, so the flag below travels as the text "1" or "0", not as
    // a boolean.
    return {{"country_code", DeviceInfo::Country()},
            {"language_code", DeviceInfo::Language()},
            {"device_time", DeviceInfo::DeviceTime()},
            {"connection_type", DeviceInfo::ConnectType()},
            {"push_notification_setting_flag", DeviceInfo::PushNotificationSettings() ? "1" : "0"}};
}

}  // namespace

Task<Json::Tree> CommonWebRequest::FetchReader() {
    return Api(CairnConfig::API_GET_COMMON_USER, DeviceFields());
}

Task<Json::Tree> CommonWebRequest::FetchReaderQuietly() {
    return AsynchronousAPI(CairnConfig::API_GET_COMMON_USER, DeviceFields());
}
