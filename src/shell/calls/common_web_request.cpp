#include "shell/calls/common_web_request.h"

#include "core/net/http_exchange.h"
#include "platform/scene/layout.h"
#include "shell/calls/api_or_refusal.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/reply_intake.h"
#include "shell/popups/overlay_parent.h"
#include "state/replies.h"

namespace {

using ErrorStatus = Tacet::TcHttpWebRequest::ErrorStatus;

RunState<Ref<LoadingPanel>> mLoadingPanel;  // of the current scene

struct Call {
    explicit Call(bool loading) : overlay(loading) {}

    Tacet::TcHttpWebRequest request;
    CallOverlay overlay;
    ReplyIntake intake;
    int retryCount = 0;
    bool wasDropped = false;
};

// The popup may outlive the call: it holds no more than a weak reference.
void LetReaderRetry(const Tacet::ApiErrorInfo& error, const std::shared_ptr<Call>& call) {
    const auto done = [weak = std::weak_ptr(call), retry = error.OnRetry, close = error.OnClose](bool again) {
        const std::shared_ptr<Call> call = weak.lock();
        if (!call) return;
        if (!again) return close();
        call->overlay.Show();
        ++call->retryCount;
        retry();
    };
    CommonWebRequest::CheckErrorInfoAction(error, done, call->retryCount);
}

// A hotel's login page, say, or nothing at all.
bool IsForeign(const Tacet::ApiResponseInfo& reply) {
    return !reply.data && reply.errorInfo->exception.empty();
}

// `takesOver` hears of every failed send before the reader does. True: it sees to it, and the call ends.
using TakesOver = std::function<bool(const Tacet::ApiErrorInfo& error)>;

Task<Json::Tree> Run(std::string path, Fields fields, bool loading, TakesOver takesOver) {
    const auto call = std::make_shared<Call>(loading);
    call->request.SetURL(path);
    call->request.SetRequestParam(ReplyIntake::WithCommonFields(std::move(fields)));
    const Asker asker;
    const auto answer = [&](const Tacet::ApiResponseInfo& reply) {
        if (reply.result && asker.HasGone()) return;
        if (reply.result) return call->intake.Take(path, reply.data);
        const bool isDropped = reply.errorInfo->code == HttpExchange::kDropped;
        if (isDropped && !std::exchange(call->wasDropped, true)) return reply.errorInfo->OnRetry();
        if (IsForeign(reply)) reply.errorInfo->errorStatus = ErrorStatus::Timeout;
        if (takesOver(*reply.errorInfo)) return reply.errorInfo->OnClose();
        call->overlay.Hide();
        LetReaderRetry(*reply.errorInfo, call);
    };
    call->overlay.Show();
    co_await call->request.ConnectStartAsync(answer);
    call->overlay.Hide();
    co_return co_await call->intake.Finish();
}

// The server's own word, and no trouble on the way.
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

Task<Answer> AskLeave(std::string path, Fields fields) {
    Answer answer;
    const auto hearRefusal = [&answer](const Tacet::ApiErrorInfo& error) {
        if (IsRefusal(error)) answer.refusal = error.message;
        return answer.refusal.has_value();
    };
    answer.data = co_await Run(std::move(path), std::move(fields), true, hearRefusal);
    co_return answer;
}

Task<Json::Tree> AsynchronousAPI(std::string path, Fields fields, Fields query) {
    Tacet::TcHttpWebRequest request;
    request.SetURL(path);
    request.SetRequestParam(fields.Take(), query.Take());
    const Asker asker;
    Json::Tree data;
    const auto answer = [&](const Tacet::ApiResponseInfo& reply) {
        if (!reply.result || asker.HasGone()) return request.Close();
        data = reply.data;
        TakeReply({.path = path, .data = *data, .quiet = true});
    };
    co_await request.ConnectStartAsync(answer);
    co_return data;
}

LoadingPanel* GetLoadingPanel() {
    if (!*mLoadingPanel) {
        Object* panel = Layout::Load("Parts/LoadingPanel")->Instantiate(OverlayParent());
        panel->SetName("LoadingPanel");
        mLoadingPanel = panel->Get<LoadingPanel>();
    }
    return mLoadingPanel->Get();
}

}  // namespace CommonWebRequest
