/*
 * Sends a transfer request and, if the server accepts it, replaces the account on this device.
 * Both public functions add the device's information and their own fields to the body and leave
 * the rest to Transfer, which allows one transfer at a time and lets EndTransfer judge and store
 * the reply.
 */
#include "account/transfer/tc_transfer_utility.h"

#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/identity.h"
#include "platform/scene/task_lock.h"
#include "shell/calls/call_overlay.h"
#include "shell/resident/local_data.h"
#include "shell/startup/tc_device_check.h"

using namespace Tacet::Core;

namespace Tacet::TcTransferUtility {

namespace {

RunState<bool> isTransferring;

// Replaces the current reader's account with the account in the reply. False if the reply contains no
// account, or if it can't be stored.
bool EndTransfer(const ApiResponseInfo& reply) {
    const Json::Object* data = reply.result && reply.data ? reply.data->if_object() : nullptr;
    const Json::Value* status = data ? data->if_contains(TcConfig::POST_KEY_STATUS) : nullptr;
    // A missing status counts as a refusal, even if the reply holds an account.
    if (!status || *status != true) return false;
    const auto identity = Identity::Read(reply.data);
    // ReplaceReader runs only once an identity has been read, so an unreadable reply leaves the
    // current account alone.
    return identity && ReplaceReader(*identity);
}

Task<Outcome> Transfer(const char* path, Json::Object fields, Json::Object query) {
    const TaskLock place(isTransferring);
    // A second transfer during the first sends nothing and returns at once, not accepted.
    if (!place.HasLock()) co_return Outcome{.error = TcHttpWebRequest::ErrorStatus::Exception};
    CallOverlay overlay;
    overlay.Show();
    const ApiResponseInfo reply = co_await SendOnce(path, std::move(fields), std::move(query));
    co_return Outcome{EndTransfer(reply), reply.data, reply.errorInfo.errorStatus};
}

}  // namespace

Task<Outcome> StartTransfer(std::string privateCode, std::string password, std::string mail_address,
                            Json::Object postData, Json::Object getData) {
    Json::Object fields = TcDeviceCheck::AddDeviceInfo(std::move(postData));
    // Set after postData was taken over, so these values win over fields of the same name in it.
    fields[TcConfig::POST_KEY_PRIVATECODE] = privateCode;
    fields[TcConfig::POST_KEY_PASSWORD] = password;
    fields["mail_address"] = mail_address;
    return Transfer(TcAppConfig::TACET_TRANSFER_API_URL, std::move(fields), std::move(getData));
}

Task<Outcome> StarttesseraTransfer(std::string tesseraUserId, Json::Object postData, Json::Object getData) {
    Json::Object fields = TcDeviceCheck::AddDeviceInfo(std::move(postData));
    fields["tessera_uid"] = tesseraUserId;
    return Transfer(TcAppConfig::TACET_TRANSFER_TESSERA_API_URL, std::move(fields), std::move(getData));
}

}  // namespace Tacet::TcTransferUtility
