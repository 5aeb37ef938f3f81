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

// False, and nothing is stored, unless the server has sent all of it, and a key that can be one.
bool StoreIdentity(const Json::Tree& data) {
    const auto identity = Identity::Read(data);
    if (!identity) return false;
    TcPermanentDataCore::SetIdentity(*identity);
    PrefsSaveJsonData::SaveFirst();
    return true;
}

// An account that this device forgets would be lost with all that is bought for it.
Task<> AwaitRoom() {
    while (!Identity::CanBeKept())
        co_await CommonPopupManager::Tell(Message::NoRoomToBegin,
                                          {Message::ApiErrorButtonRetry, CommonPopupManager::ClosePopup});
}

}  // namespace

namespace Tacet::TcUserRegisterUtility {

bool IsRegistered() { return Identity::IsWhole(TcPermanentDataCore::GetIdentity()); }

Task<bool> StartRegister() {
    if (IsRegistered()) co_return false;
    TaskLock place(isProcessing);
    if (!place.IsMine()) co_return false;
    co_await AwaitRoom();
    // What is left of a damaged identity: the server reads registrations under the default key only.
    if (TcPermanentData::HasKey(KEY::AES_KEY))
        TcPermanentDataCore::SetIdentity({{"AES_KEY", ""}, {"INSTALL_TOKEN", ""}, {"UID", ""}});

    const ApiRequestInfo call(TcAppConfig::TACET_USER_REGISTRATION_API_URL, TcDeviceCheck::AddDeviceInfo());
    for (int retryCount = 0;; ++retryCount) {
        ApiResponseInfo reply = co_await Send(call, retryCount);
        place.Leave();  // the question that may follow can outlast its scene
        if (reply.result) co_return StoreIdentity(reply.data);
        // A hotel's login page, say: without an account nothing else would work.
        if (reply.errorInfo.errorStatus == ErrorStatus::None)
            reply.errorInfo.errorStatus = ErrorStatus::Timeout;
        const bool isAgain = co_await CommonWebRequest::CheckErrorInfoAction(reply.errorInfo, retryCount);
        if (!isAgain) co_return false;
    }
}

}  // namespace Tacet::TcUserRegisterUtility
