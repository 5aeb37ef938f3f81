/*
 * Takes the ids out of the device's JSON and posts them to the server, unless another post has
 * just been started. SendAchievementLog parses the text and starts DoPushLogCallPostAPI, whose
 * time of the last call is shared by all instances of the component.
 */
#include "account/notifications/push_log.h"

#include "core/json/json.h"
#include "platform/run_state.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"

namespace {

// The device may report one tap several times.
constexpr std::chrono::seconds PUSH_LOG_CALL_INTERVAL{1};

using Clock = std::chrono::steady_clock;
RunState<std::optional<Clock::time_point>> lastPushLogCallTime;

// Takes copies, because the task can outlive the caller's strings.
Task<> DoPushLogCallPostAPI(std::string reservation, std::string wakeUpType) {
    const auto now = Clock::now();
    // With calls at 0, 1 and 1.5 seconds, the second is dropped and the third is sent, since a
    // dropped call doesn't restart the interval.
    if (*lastPushLogCallTime && now - **lastPushLogCallTime <= PUSH_LOG_CALL_INTERVAL) co_return;
    // Set before the await, so that repeats during the call are dropped, too.
    lastPushLogCallTime = now;
    co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_POST_PUSH_LOG,
                                               {{"reserve_id", reservation}, {"wakeup_type", wakeUpType}});
}

}  // namespace

void PushNotificationAchievementController::SendAchievementLog(const std::string& notice) {
    const Json::Tree parsed = Json::Parse(notice);
    // Points into `parsed`, which must live as long as `members` and `text` are used.
    const Json::Object* members = parsed ? parsed->if_object() : nullptr;
    if (!members) return;
    const auto text = [members](std::string_view key) {
        const Json::Value* value = members->if_contains(key);
        return value ? Json::TextOf(*value) : std::string();
    };
    // Without a reserve_id nothing is sent; a missing open_pattern_id is sent as empty text.
    if (const std::string reservation = text("reserve_id"); !reservation.empty())
        Start(DoPushLogCallPostAPI(reservation, text("open_pattern_id")));
}

static const auto type =
    ComponentType<PushNotificationAchievementController>("PushNotificationAchievementController")
        .Method("SendAchievementLog", &PushNotificationAchievementController::SendAchievementLog);
