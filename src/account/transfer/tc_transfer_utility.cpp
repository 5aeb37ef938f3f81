#include "account/transfer/tc_transfer_utility.h"

#include "core/net/one_at_a_time.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/identity.h"
#include "shell/startup/local_data.h"
#include "shell/startup/tc_device_check.h"

using namespace Tacet::Core;

namespace Tacet::TcTransferUtility {

namespace {

RunState<bool> isTransferring;

// The reader of the reply has taken the place of the one who was here.
bool EndTransfer(const ApiResponseInfo& reply) {
    const Json::Object* data = reply.result && reply.data ? reply.data->if_object() : nullptr;
    const Json::Value* status = data ? data->if_contains(TcConfig::POST_KEY_STATUS) : nullptr;
    if (!status || *status != true) return false;
    const auto identity = Identity::Read(reply.data);
    return identity && ReplaceReader(*identity);
}

Task<> Transfer(const char* path, Json::Object fields, Json::Object query, Callback callback) {
    OneAtATime place(isTransferring);
    if (!place.IsMine()) {
        if (callback) callback(false, nullptr, TcHttpWebRequest::ErrorStatus::Exception);
        co_return;
    }
    const ApiResponseInfo reply = co_await AskOnce(path, std::move(fields), std::move(query));
    const bool accepted = EndTransfer(reply);
    place.Leave();
    if (callback) callback(accepted, reply.data, reply.errorInfo.errorStatus);
}

}  // namespace

Task<> StartTransfer(std::string privateCode, std::string password, std::string mail_address,
                     Callback callback, Json::Object postData, Json::Object getData) {
    Json::Object fields = TcDeviceCheck::AddDeviceInfo(std::move(postData));
    fields[TcConfig::POST_KEY_PRIVATECODE] = privateCode;
    fields[TcConfig::POST_KEY_PASSWORD] = password;
    fields["mail_address"] = mail_address;
    return Transfer(TcAppConfig::TACET_TRANSFER_API_URL, std::move(fields), std::move(getData),
                    std::move(callback));
}

Task<> StarttesseraTransfer(std::string tesseraUserId, Callback callback, Json::Object postData,
                            Json::Object getData) {
    Json::Object fields = TcDeviceCheck::AddDeviceInfo(std::move(postData));
    fields["tessera_uid"] = tesseraUserId;
    return Transfer(TcAppConfig::TACET_TRANSFER_TESSERA_API_URL, std::move(fields), std::move(getData),
                    std::move(callback));
}

}  // namespace Tacet::TcTransferUtility
