/*
 * Runs the network steps of a start one after the other. Registration comes before the device
 * update, because StartUpdate does nothing without a UID. The ad id is sent last, and only if
 * there is one.
 */
#include "shell/startup/tc_wake_up.h"

#include "core/device/adjust_settings.h"
#include "core/device/purchase_plugin.h"
#include "core/device/tc_fcm.h"
#include "core/device/tc_qlink_utility.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/net/tc_http_web_request.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/startup/tc_device_check.h"
#include "shell/startup/tc_user_register_utility.h"

namespace Tacet::TcWakeUp {

Task<> StartTask() {
    TcFcm::SetPushToken();
    PurchasePlugin::CallPluginInitPurchase(TcAppConfig::PURCHASE_PLUGIN_UI);
    const bool isNew = co_await TcUserRegisterUtility::StartRegister();
    // StartRegister returns false if the user exists already, so the event is tracked only after a
    // new registration.
    if (isNew) AdjustSettings::TrackEventVID();
    if (TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::POLICY_VERSION)) TcQLinkUtility::Start();
    co_await TcDeviceCheck::StartUpdate();
    const std::string adId = TcQLinkUtility::GetAdID();
    if (!adId.empty()) co_await AdIdRegister(adId);
}

// Takes the text by value, so that the coroutine has its own copy while it waits for the reply.
Task<> AdIdRegister(std::string adId) {
    Json::Object fields;
    fields[Core::TcConfig::POST_KEY_AD_ID] = adId;
    fields[Core::TcConfig::POST_KEY_DEVICE_UID] = TcDeviceCheck::DeviceUid();
    co_await SendOnce(TcAppConfig::TACET_ADID_REGISTRATION_API_URL, std::move(fields));
}

}  // namespace Tacet::TcWakeUp
