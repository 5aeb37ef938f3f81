/*
 * Asks the server for a chapter's state and pays for its early release, turning the replies into
 * the types of the header. Unknown status numbers become `error`, so callers need to handle just
 * the four values. A payment carries a check that can ask for the chapter's state, in case the
 * payment's own reply is missing.
 */
#include "storydetail/release/time_release_calls.h"

#include "shell/calls/spend.h"
#include "storydetail/data/chapters.h"

using Status = TimeReleaseStoryInfoDto::Status;

Status TimeReleaseStoryInfoDto::ToStatus(int number) {
    // 0 to 2 are the named states; 3, 9 or -1 all give `error`.
    return number >= 0 && number <= 2 ? static_cast<Status>(number) : Status::error;
}

bool TimeReleaseStoryInfoDto::IsAtFixedHour() const {
    return limit_type == ChapterPlayLimitInfoDto::LIMIT_TYPE_FIXED_TIME;
}

Task<std::optional<TimeReleaseStoryInfoDto>> TimeReleaseStoryInfoDao::Using(int chapterId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_TIME_RELEASE_INFO, {{"chapter_id", chapterId}});
    if (!data) co_return std::nullopt;
    const Json::Value whole = Json::Object{{"info", *data}};
    Json::Reader reply(whole, "get_play_limit_release");
    std::optional<TimeReleaseStoryInfoDto> info;
    reply.Nullable("info").Into(info);
    // Starts from the time left in this reply, so the popups can share one countdown.
    if (info) info->countdown = Countdown(info->TimeLeft());
    co_return info;
}

bool TimeReleaseRequestDto::IsReleased() const {
    // In reply to a release request, can_release counts as success too.
    return exchange_result == Status::can_release || exchange_result == Status::relased;
}

Task<std::optional<TimeReleaseRequestDto>> TimeReleaseRequestDao::Using(int chapterId, int price) {
    // Shared between this function and the check, which may fill in the id while Spend() runs. It
    // is read below if the payment has no reply of its own.
    const auto scenario = std::make_shared<int>(0);
    const auto find = [=](const Json::Value& data) {
        const auto info = Json::To<TimeReleaseStoryInfoDto>(data);
        *scenario = info.next_scenario_id;
        return PaymentCheck::PaidIf(info.State() == Status::relased, info.exchange_point == price);
    };
    const Json::Object fields{{"chapter_id", chapterId}};
    PaymentCheck proof{CairnConfig::API_GET_TIME_RELEASE_INFO, fields, find};
    const Payment paid =
        co_await CommonWebRequest::Spend(CairnConfig::API_TIME_RELASE_REQUEST, fields, std::move(proof));
    if (!paid) co_return std::nullopt;
    // Paid, but without reply data: the chapter counts as open, with the id that the check found.
    if (!paid.data) co_return TimeReleaseRequestDto{Status::relased, *scenario};
    // Stays `error` unless the reply provides a number.
    int result = static_cast<int>(Status::error);
    TimeReleaseRequestDto release;
    Json::Reader reply(*paid.data, "post_play_limit_release");
    reply.Needed("exchange_result").Into(result);
    reply.Optional("next_scenario_id").Into(release.scenario_id);
    release.exchange_result = TimeReleaseStoryInfoDto::ToStatus(result);
    co_return release;
}
