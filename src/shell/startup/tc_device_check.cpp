/*
 * Gathers a description of the device and posts it for a registered user. AddDeviceInfo builds the
 * fields for StartUpdate and also for the registration of a new user. Calls of StartUpdate share
 * one flag, so that a second one fails at once instead of sending in parallel.
 */
#include "shell/startup/tc_device_check.h"

#include "core/device/tc_fcm.h"
#include "core/device/tc_plugin.h"
#include "core/device/tc_qlink_utility.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/task_lock.h"

using namespace Tacet::Core;

namespace {
RunState<bool> isUpdating;
}

namespace Tacet::TcDeviceCheck {

std::string DeviceUid() {
    if (!TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::POLICY_VERSION)) return {};
    return TcQLinkUtility::GetVID();
}

// Fields that are already in baseParam stay, unless they have one of the names below; those are
// overwritten.
Json::Object AddDeviceInfo(Json::Object baseParam) {
    baseParam[TcConfig::POST_KEY_DEVICE_NAME] = TcPlugin::GetModel();
    baseParam[TcConfig::POST_KEY_CARRIER] = TcPlugin::GetNetworkCarrier();
    baseParam[TcConfig::POST_KEY_OS_VERSION] = TcPlugin::GetOSVersion();
    baseParam[TcConfig::POST_KEY_TIMEZONE] = TcPlugin::GetTimeZone();
    baseParam[TcConfig::POST_KEY_PLATFORM_ID] = TcPlugin::GetPlatformID();
    baseParam[TcConfig::POST_KEY_PUSH_TOKEN] = TcFcm::GetPushToken();
    baseParam[TcConfig::POST_KEY_CONNECTION_TYPE] = TcPlugin::GetConnectionType();
    baseParam[TcConfig::POST_KEY_LANGUAGE_CODE] = TcPlugin::GetDeviceLanguage();
    baseParam[TcConfig::POST_KEY_COUNTRY_CODE] = TcPlugin::GetDeviceCountry();
    baseParam[TcConfig::POST_KEY_DEVICE_TIME] = TcPlugin::GetDeviceTime();
    baseParam[TcConfig::POST_KEY_DEVICE_UID] = DeviceUid();
    return baseParam;
}

Task<> StartUpdate(Callback callback) {
    // Without a user, the callback isn't called at all, so a caller can't rely on it to learn that
    // the task has ended.
    if (TcPermanentData::GetData(TcPermanentData::KEY::UID).empty()) co_return;
    const TaskLock place(isUpdating);
    if (!place.HasLock()) {
        if (callback) callback(false, nullptr, TcHttpWebRequest::ErrorStatus::Exception);
        co_return;
    }
    const ApiResponseInfo reply =
        co_await SendOnce(TcAppConfig::TACET_DEVICE_INFO_UPDATE_API_URL, AddDeviceInfo());
    // The lock is held until the coroutine ends, so an update that the callback starts would find
    // it taken and get ErrorStatus::Exception.
    if (callback) callback(reply.result, reply.data, reply.errorInfo.errorStatus);
}

}  // namespace Tacet::TcDeviceCheck
