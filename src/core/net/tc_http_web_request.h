// One call to the server, and the same call again when the caller wants that. It ends with the task that runs
// it.
//
//     Tacet::TcHttpWebRequest request;
//     request.SetURL(CairnConfig::API_STORY_START);
//     request.SetRequestParam(Json::Object{{"scenario_id", 7}});
//     const auto answer = [&](const Tacet::ApiResponseInfo& reply) {
//         if (!reply.result) return reply.errorInfo->OnClose();  // or OnRetry, now or later
//         chapter = *reply.data;
//     };
//     co_await request.ConnectStartAsync(answer);
//
// Screens call CommonWebRequest instead, which tells the user what went wrong.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace Tacet {

struct ApiResponseInfo;

class TcHttpWebRequest {
public:
    enum class ErrorStatus {
        None,  // also for a reply that isn't the server's own
        Timeout,
        Transferred,
        AccountDeleted,
        Maintenance,
        MaintenanceParts,
        ForceUpdate,
        ApiError,
        Exception,
    };
    using Callback = std::function<void(const ApiResponseInfo&)>;

    void SetURL(std::string url) { state_->url = std::move(url); }
    // Fields travel in this order; those that every call carries follow.
    void SetRequestParam(std::optional<Json::Object> post, std::optional<Json::Object> get = std::nullopt) {
        state_->post = std::move(post);
        state_->get = std::move(get);
    }

    // Encrypted, to a path of the server. Calls back after every send; a failure waits until it is answered.
    Task<> ConnectStartAsync(Callback callback) const;
    // To any address, with ordinary fields. Sends and calls back once.
    Task<> PlainConnectStartAsync(Callback callback) const;

    void OnRetry() const { state_->Answer(true); }
    void Close() const { state_->Answer(false); }

private:
    // Shared with the task and with the answers to a failure, which may outlive this object.
    struct State {
        std::string url;
        std::optional<Json::Object> post, get;
        std::string uid, aesKey;
        bool isRetry = false, isFinish = false;

        void Answer(bool retry) {
            isRetry = retry;
            isFinish = true;
        }
    };
    using SharedState = std::shared_ptr<State>;

    static Task<> Connect(SharedState state, Callback callback);
    static Task<> PlainConnect(SharedState state, Callback callback);
    static Task<ApiResponseInfo> Send(SharedState state, bool isPlain);

    SharedState state_ = std::make_shared<State>();
};

struct ApiErrorInfo {
    TcHttpWebRequest::ErrorStatus errorStatus = TcHttpWebRequest::ErrorStatus::None;
    int retryCount = 0;     // how often the call had been sent again before
    int code = 0;           // of the server, of HTTP, or TcConfig::ERROR_CODE
    std::string message;    // the server's words for the user
    std::string exception;  // what went wrong on the way, for developers
    std::function<void()> OnRetry, OnClose;
};

struct ApiResponseInfo {
    bool result = false;
    std::string url;
    Json::Tree data;   // the reply's "data", or all of it where it has none; null when nothing could be read
    std::string text;  // of a plain call: all that came
    std::shared_ptr<ApiErrorInfo> errorInfo;
};

// One call, sent once: for those whose failure nobody needs to hear of.
Task<ApiResponseInfo> AskOnce(std::string path, Json::Object fields);

}  // namespace Tacet
