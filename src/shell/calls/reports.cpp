/*
 * Both kinds of report go through Send, which drops a report that comes too soon after the last
 * one of its kind. Errors and taps keep separate times, so a tap doesn't hold back an error.
 */
#include "shell/calls/reports.h"

#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "shell/calls/common_web_request.h"
#include "shell/resident/non_cancellable.h"

namespace {

using Time = std::optional<double>;  // last report, in seconds of Clock::RealTime; nullopt if there is none
RunState<Time> lastErrorCallTime, lastLogCallTime;

Task<> Send(const char* path, Fields fields, RunState<Time>& last, float interval) {
    if (*last && Clock::RealTime() - **last < interval) co_return;
    // Set before the wait, so that a report started while this one is under way is measured
    // against it, and a failed one counts, too. With an interval of 5, a report at 100 blocks one
    // at 104 but not one at 105.
    last = Clock::RealTime();
    co_await NonCancellable(CommonWebRequest::AsynchronousAPI(path, std::move(fields)));
}

}  // namespace

Task<> ErrorCallDao::DoErrorCallPostAPI(std::string message, ERROR_TYPE type, float interval) {
    return Send(CairnConfig::API_ERROR_CALL, {{"content", message}, {"error_type", static_cast<int>(type)}},
                lastErrorCallTime, interval);
}

Task<> LogCallDao::DoLogCallPostAPI(std::string message, LOG_TYPE type, float interval) {
    return Send(CairnConfig::API_LOG_CALL, {{"content", message}, {"log_type", static_cast<int>(type)}},
                lastLogCallTime, interval);
}
