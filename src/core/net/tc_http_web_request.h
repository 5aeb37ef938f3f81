// A call to the server, sent once:
//
//     const Tacet::ApiResponseInfo reply = co_await Tacet::AskOnce(path, {{"scenario_id", 7}});
//
// To send the same one again, keep what it carries:
//
//     const Tacet::ApiRequestInfo call(path, {{"scenario_id", 7}});
//     while (!reply.result && ++retryCount < 3) reply = co_await Tacet::Send(call, retryCount);
//
// Screens call CommonWebRequest instead, which tells the user what went wrong.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace Tacet {

namespace TcHttpWebRequest {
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
}

struct ApiErrorInfo {
    TcHttpWebRequest::ErrorStatus errorStatus = TcHttpWebRequest::ErrorStatus::None;
    int code = 0;           // of the server, of HTTP, or TcConfig::ERROR_CODE
    std::string message;    // the server's words for the user
    std::string exception;  // what went wrong on the way, for developers
};

struct ApiResponseInfo {
    bool result = false;
    Json::Tree data;   // the reply's "data", or all of it where it has none; null when nothing could be read
    std::string text;  // of a plain call: all that came
    ApiErrorInfo errorInfo;
};

// What a call carries, whoever the user is by the time it is sent again.
struct ApiRequestInfo {
    // Fields travel in this order; those that every call carries follow.
    explicit ApiRequestInfo(std::string url, Json::Object post = {}, Json::Object get = {});

    std::string url;  // a path of the server
    Json::Object postDataMap, getDataMap;
    std::string uid, aesKey;
};

// `retryCount`: how often it was sent before.
Task<ApiResponseInfo> Send(ApiRequestInfo call, int retryCount);
Task<ApiResponseInfo> AskOnce(std::string path, Json::Object post = {}, Json::Object get = {});

// To any address, with ordinary fields.
Task<ApiResponseInfo> AskPlainly(std::string url, Json::Object post, Json::Object get);

}  // namespace Tacet
