#include "shell/startup/tc_user_register_utility.h"

#include "core/net/one_at_a_time.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/tc_permanent_data_core.h"
#include "shell/startup/tc_device_check.h"

using namespace Tacet::Core;
using Tacet::TcPermanentData::KEY;

namespace {

constexpr std::pair<const char*, KEY> kIdentity[] = {
    {TcConfig::POST_KEY_UID, KEY::UID},
    {TcConfig::POST_KEY_INSTALL_TOKEN, KEY::INSTALL_TOKEN},
    {TcConfig::POST_KEY_AES_KEY, KEY::AES_KEY},
};

RunState<bool> isProcessing;

// False, and nothing is stored, unless the server has sent all of it.
bool StoreIdentity(const Json::Tree& data) {
    const Json::Object* members = data ? data->if_object() : nullptr;
    if (!members) return false;
    std::vector<std::string> values;
    for (const auto& [name, key] : kIdentity) {
        const Json::Value* value = members->if_contains(name);
        values.push_back(value && !value->is_null() ? Json::TextOf(*value) : "");
        if (values.back().empty()) return false;
    }
    for (std::size_t i = 0; i < values.size(); ++i)
        TcPermanentDataCore::SetData(kIdentity[i].second, values[i]);
    return true;
}

}  // namespace

namespace Tacet::TcUserRegisterUtility {

bool IsRegistered() {
    return std::all_of(std::begin(kIdentity), std::end(kIdentity), [](const auto& part) {
        return TcPermanentData::HasKeyAndNullOrEmptyCheck(part.second);
    });
}

Task<> StartRegister(Callback callback, Json::Object postData, Json::Object getData) {
    if (!callback || IsRegistered()) co_return;
    OneAtATime place(isProcessing);
    if (!place.IsMine()) co_return;
    // What is left of an incomplete identity: the server reads registrations under the default key only.
    if (TcPermanentData::HasKey(KEY::AES_KEY)) TcPermanentDataCore::SetData(KEY::AES_KEY, "");

    TcHttpWebRequest request;
    request.SetURL(TcAppConfig::TACET_USER_REGISTRATION_API_URL);
    request.SetRequestParam(TcDeviceCheck::AddDeviceInfo(std::move(postData)), std::move(getData));
    const auto answer = [&](const ApiResponseInfo& reply) {
        place.Leave();
        const bool success = reply.result && StoreIdentity(reply.data);
        callback(success, reply.data, reply.errorInfo);
    };
    co_await request.ConnectStartAsync(answer);
}

void UserDelete() { TcPermanentData::DeleteAll(); }

}  // namespace Tacet::TcUserRegisterUtility
