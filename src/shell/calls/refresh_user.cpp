#include "shell/calls/refresh_user.h"

#include "core/device/device_info.h"
#include "shell/calls/common_web_request.h"
#include "shell/resident/resident_object.h"
#include "state/replies.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kPause = 5;  // seconds before each call, so that a slow payment has time to reach the server

RunState<TaskHandle> catchingUp;

Fields DeviceFields() {
    return {{"country_code", DeviceInfo::Country()},
            {"language_code", DeviceInfo::Language()},
            {"device_time", DeviceInfo::DeviceTime()},
            {"connection_type", DeviceInfo::ConnectType()},
            {"push_notification_setting_flag", DeviceInfo::PushNotificationSettings() ? "1" : "0"}};
}

// The part of the reader's state that a payment can change.
auto Belongings() {
    const UserDao& reader = User();
    const auto& ticket = reader.unlimitedTicketInfo;
    return std::tuple(reader.TotalPoint(), reader.Heart(), reader.memberStoryTicket, reader.IsMember(),
                      reader.subscribeContinueMonthInfo, ticket ? ticket->limitTime : "");
}

Task<> AskUntilAnswered(AccountSnapshot account) {
    for (Json::Tree reader; !reader;) {
        co_await Seconds{kPause};
        if (account.HasChanged()) co_return;
        reader = co_await CommonWebRequest::RefreshUserInBackground();
    }
}

}  // namespace

Task<Json::Tree> CommonWebRequest::RefreshUser() {
    return Api(CairnConfig::API_GET_COMMON_USER, DeviceFields());
}

// If the reader pays while this call runs, its reply may be older than the payment, and would remove what
// they have bought. So the call is repeated.
Task<Json::Tree> CommonWebRequest::RefreshUserInBackground() {
    constexpr const char* kPath = CairnConfig::API_GET_COMMON_USER;
    const AccountSnapshot account;
    for (;;) {
        const auto before = Belongings();
        const Tacet::ApiResponseInfo reply = co_await Tacet::SendOnce(kPath, DeviceFields().Take());
        if (!reply.result || account.HasChanged()) co_return nullptr;
        if (Belongings() != before) continue;
        ReadReply({.path = kPath, .data = *reply.data, .isInBackground = true});
        co_return reply.data;
    }
}

// Cancels a running refresh, because its reply may be older than the payment whose reply was lost.
void CommonWebRequest::RefreshUntilAnswered(AccountSnapshot reader) {
    catchingUp->Stop();
    catchingUp = Resident().Start(AskUntilAnswered(std::move(reader)));
}
bool CommonWebRequest::IsRefreshPending() { return catchingUp->IsRunning(); }
