// Calls the server once:
//
//     const Tacet::ApiResponseInfo reply = co_await Tacet::SendOnce(path, {{"scenario_id", 7}});
//
// To repeat a call, keep the request:
//
//     const Tacet::ApiRequestInfo call(path, {{"scenario_id", 7}});
//     while (!reply.result && ++retryCount < 3) reply = co_await Tacet::Send(call, retryCount);
//
// Screens use CommonWebRequest instead, which reports errors to the reader.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace Tacet {

namespace TcHttpWebRequest {
enum class ErrorStatus {
    None,  // no error, or a reply without {...}, which isn't from the app's server
    Timeout,
    Transferred,  // the account now belongs to another device
    AccountDeleted,
    Maintenance,
    MaintenanceParts,  // a part of the server is in maintenance
    ForceUpdate,
    ApiError,   // any other error
    Exception,  // the call couldn't be encrypted
};
}

struct ApiErrorInfo {
    TcHttpWebRequest::ErrorStatus errorStatus = TcHttpWebRequest::ErrorStatus::None;
    int code = 0;           // error number from the server or HTTP, or a TcConfig::ERROR_CODE
    std::string message;    // from the server, for the reader
    std::string exception;  // why the call failed, for developers
};

struct ApiResponseInfo {
    bool result = false;  // true if the call succeeded
    Json::Tree data;      // the reply's "data", or the whole reply if it has none; null if it isn't JSON
    std::string text;     // the whole reply, only set by SendUnencrypted
    ApiErrorInfo errorInfo;
};

// A call with the user's id and key. It can be sent again even if the user has changed.
struct ApiRequestInfo {
    // `post` and `get`: the call's own fields, in order. Adds the fields that every call has.
    explicit ApiRequestInfo(std::string url, Json::Object post = {}, Json::Object get = {});

    std::string url;  // a path on the server
    Json::Object postDataMap, getDataMap;
    std::string uid, aesKey;
};

// `retryCount`: how often the call was sent before.
Task<ApiResponseInfo> Send(ApiRequestInfo call, int retryCount);
Task<ApiResponseInfo> SendOnce(std::string path, Json::Object post = {}, Json::Object get = {});

// Sends unencrypted fields to any address.
Task<ApiResponseInfo> SendUnencrypted(std::string url, Json::Object post, Json::Object get);

}  // namespace Tacet
