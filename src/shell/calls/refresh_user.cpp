#include "shell/calls/refresh_user.h"

#include "core/device/device_info.h"
#include "shell/calls/common_web_request.h"
#include "shell/resident/resident_object.h"
#include "state/replies.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kPause = 5;  // seconds, in which a slow call may still count

RunState<TaskHandle> catchingUp;

Fields DeviceFields() {
    return {{"country_code", DeviceInfo::Country()},
            {"language_code", DeviceInfo::Language()},
            {"device_time", DeviceInfo::DeviceTime()},
            {"connection_type", DeviceInfo::ConnectType()},
            {"push_notification_setting_flag", DeviceInfo::PushNotificationSettings() ? "1" : "0"}};
}

// What a payment may change.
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

// The reader may pay meanwhile: an answer from before that would take away again what they have got.
Task<Json::Tree> CommonWebRequest::RefreshUserInBackground() {
    constexpr const char* kPath = CairnConfig::API_GET_COMMON_USER;
    const AccountSnapshot account;
    for (;;) {
        const auto before = Belongings();
        const Tacet::ApiResponseInfo reply = co_await Tacet::AskOnce(kPath, DeviceFields().Take());
        if (!reply.result || account.HasChanged()) co_return nullptr;
        if (Belongings() != before) continue;
        TakeReply({.path = kPath, .data = *reply.data, .quiet = true});
        co_return reply.data;
    }
}

// What is on its way may have been said before the last answer was lost.
void CommonWebRequest::RefreshUntilAnswered(AccountSnapshot reader) {
    catchingUp->Stop();
    catchingUp = Resident().Start(AskUntilAnswered(std::move(reader)));
}
bool CommonWebRequest::IsRefreshPending() { return catchingUp->IsRunning(); }
