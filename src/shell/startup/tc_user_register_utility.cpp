#include "shell/startup/tc_user_register_utility.h"

#include "core/net/tc_app_config.h"
#include "core/storage/identity.h"
#include "core/storage/prefs_save_json_data.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/scene/task_lock.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/startup/tc_device_check.h"
#include "shell/startup/texts.h"
#include "shell/texts/message.h"

using namespace Tacet::Core;
using Tacet::TcHttpWebRequest::ErrorStatus;
using Tacet::TcPermanentData::KEY;

namespace {

RunState<bool> isProcessing;

// Returns false and stores nothing if a part of the account is missing, or if its key is invalid.
bool StoreIdentity(const Json::Tree& data) {
    const auto identity = Identity::Read(data);
    if (!identity) return false;
    TcPermanentDataCore::SetIdentity(*identity);
    PrefsSaveJsonData::SaveFirst();
    return true;
}

// Waits until the device can store an account. Without that, the account would be lost, with everything that
// is bought for it.
Task<> AwaitRoom() {
    while (!Identity::CanBeStored())
        co_await CommonPopupManager::Tell(Message::NoRoomToBegin,
                                          {Message::ApiErrorButtonRetry, CommonPopupManager::ClosePopup});
}

}  // namespace

namespace Tacet::TcUserRegisterUtility {

bool IsRegistered() { return Identity::IsValid(TcPermanentDataCore::GetIdentity()); }

Task<bool> StartRegister() {
    if (IsRegistered()) co_return false;
    TaskLock place(isProcessing);
    if (!place.HasLock()) co_return false;
    co_await AwaitRoom();
    // Deletes the rest of a damaged account, because the server accepts registrations only under the default
    // key.
    if (TcPermanentData::HasKey(KEY::AES_KEY))
        TcPermanentDataCore::SetIdentity({{"AES_KEY", ""}, {"INSTALL_TOKEN", ""}, {"UID", ""}});

    const ApiRequestInfo call(TcAppConfig::TACET_USER_REGISTRATION_API_URL, TcDeviceCheck::AddDeviceInfo());
    for (int retryCount = 0;; ++retryCount) {
        ApiResponseInfo reply = co_await Send(call, retryCount);
        place.Unlock();  // unlock now, because the popup below may stay open longer than this scene
        if (reply.result) co_return StoreIdentity(reply.data);
        // The reply isn't from our server, but for example from a hotel's login page. Nothing would work
        // without an account, so the reader must retry.
        if (reply.errorInfo.errorStatus == ErrorStatus::None)
            reply.errorInfo.errorStatus = ErrorStatus::Timeout;
        const bool isAgain = co_await CommonWebRequest::CheckErrorInfoAction(reply.errorInfo, retryCount);
        if (!isAgain) co_return false;
    }
}

}  // namespace Tacet::TcUserRegisterUtility
