#include "shell/startup/tc_wake_up.h"

#include "core/device/purchase_plugin.h"
#include "core/device/tc_fcm.h"
#include "core/device/tc_qlink_utility.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/startup/tc_device_check.h"

namespace Tacet::TcWakeUp {

Task<> StartTask(TcUserRegisterUtility::Callback userRegistrationApiResult) {
    if (!userRegistrationApiResult) co_return;
    TcFcm::SetPushToken();
    PurchasePlugin::CallPluginInitPurchase(TcAppConfig::PURCHASE_PLUGIN_UI);
    co_await TcUserRegisterUtility::StartRegister(userRegistrationApiResult);
    if (TcPermanentData::HasKeyAndNullOrEmptyCheck(PrefsDataKey::POLICY_VERSION)) TcQLinkUtility::Start();
    co_await TcDeviceCheck::StartUpdate();
    const std::string adId = TcQLinkUtility::GetAdID();
    if (!adId.empty()) co_await AdIdRegister(adId);
}

Task<> AdIdRegister(std::string adId) {
    Json::Object fields;
    fields[Core::TcConfig::POST_KEY_AD_ID] = adId;
    fields[Core::TcConfig::POST_KEY_DEVICE_UID] = TcDeviceCheck::DeviceUid();
    co_await AskOnce(TcAppConfig::TACET_ADID_REGISTRATION_API_URL, std::move(fields));
}

}  // namespace Tacet::TcWakeUp
