#include "shell/calls/common_web_request.h"

#include "core/net/http_exchange.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/reply_processor.h"
#include "state/replies.h"

namespace {

using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;

// True if the reply isn't from our server, but for example from a hotel's login page, or if it is empty.
bool IsForeign(const Tacet::ApiResponseInfo& reply) {
    return !reply.data && reply.errorInfo.exception.empty();
}

// Called before the reader is told about a failure. Returns true if it handles the failure itself; the call
// then ends.
using TakesOver = std::function<bool(const Tacet::ApiErrorInfo& error)>;

Task<Json::Tree> Run(std::string path, Fields fields, bool loading, TakesOver takesOver) {
    const Tacet::ApiRequestInfo call(path, ReplyProcessor::WithCommonFields(std::move(fields)));
    const AccountSnapshot account;
    CallOverlay overlay(loading);
    bool wasDropped = false;
    int retryCount = 0;
    for (int timesSent = 0;; ++timesSent) {
        overlay.Show();
        Tacet::ApiResponseInfo reply = co_await Tacet::Send(call, timesSent);
        if (reply.result) {
            ReplyProcessor intake;
            if (!account.HasChanged()) intake.UpdateState(path, reply.data);
            overlay.Hide();
            co_return co_await intake.Finish();
        }
        const bool isDropped = reply.errorInfo.code == HttpExchange::kDropped;
        if (isDropped && !std::exchange(wasDropped, true)) continue;
        if (IsForeign(reply)) reply.errorInfo.errorStatus = ErrorStatus::Timeout;
        if (takesOver(reply.errorInfo)) co_return nullptr;
        overlay.Hide();
        const bool isAgain = co_await CommonWebRequest::CheckErrorInfoAction(reply.errorInfo, retryCount);
        if (!isAgain) co_return nullptr;
        ++retryCount;
    }
}

// True if the server refused the call, and there was no connection problem.
bool IsRefusal(const Tacet::ApiErrorInfo& error) {
    return error.errorStatus == ErrorStatus::ApiError && error.exception.empty() &&
           (error.code != 0 || !error.message.empty());
}

}  // namespace

namespace CommonWebRequest {

Task<Json::Tree> Api(std::string path, Fields fields, bool loading, std::function<void()> onError) {
    return Run(std::move(path), std::move(fields), loading, [onError](const Tacet::ApiErrorInfo&) {
        if (onError) onError();
        return false;
    });
}

Task<DataOrRefusal> ApiOrRefusal(std::string path, Fields fields) {
    DataOrRefusal answer;
    const auto hearRefusal = [&answer](const Tacet::ApiErrorInfo& error) {
        if (IsRefusal(error)) answer.refusal = error.message;
        return answer.refusal.has_value();
    };
    answer.data = co_await Run(std::move(path), std::move(fields), true, hearRefusal);
    co_return answer;
}

Task<Json::Tree> AsynchronousAPI(std::string path, Fields fields, Fields query) {
    const AccountSnapshot account;
    const Tacet::ApiResponseInfo reply = co_await Tacet::SendOnce(path, fields.Take(), query.Take());
    if (!reply.result || account.HasChanged()) co_return nullptr;
    ReadReply({.path = path, .data = *reply.data, .isInBackground = true});
    co_return reply.data;
}

}  // namespace CommonWebRequest
