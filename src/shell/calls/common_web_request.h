// The way to the server for every screen:
//
//     const Json::Tree data = co_await CommonWebRequest::Api(path, {{"gstory_id", id}});
//     if (!data) co_return;  // the reader has been told why
//
// A call ends with the object whose task makes it. Main thread only.
#pragma once

#include "core/net/cairn_config.h"
#include "core/net/tc_http_web_request.h"
#include "shell/calls/fields.h"
#include "shell/popups/loading_panel.h"

namespace CommonWebRequest {

// The reply's data, once the app's state has taken in its part; null when the call has ended without success.
// Failures show a popup and can be sent again from there. Where that leads to another scene, the call never
// returns. `onError` hears of every failed send, before the popup opens.
Task<Json::Tree> Api(std::string path, Fields fields = {}, bool loading = true,
                     std::function<void()> onError = {});

struct DataOrRefusal {
    Json::Tree data;                     // null without success
    std::optional<std::string> refusal;  // the server's words, which may be empty
};
// For a call that the server may well turn down: its "no" is for the caller to tell. All other failures are
// told as those of Api.
Task<DataOrRefusal> AskLeave(std::string path, Fields fields = {});

// For reports and work in the background: no loading panel, no popup, no second try.
Task<Json::Tree> AsynchronousAPI(std::string path, Fields fields = {}, Fields query = {});

// Tells the reader what went wrong with a call, and what can be done. True: it is to be sent again. Where
// that leads to another screen, it never returns. `retryCount`: how often the reader has sent this call again
// already.
Task<bool> CheckErrorInfoAction(Tacet::ApiErrorInfo error, int retryCount);

bool OpenSupport();  // its page, in the browser; whether it has opened
// The same, and the app ends. False: nothing here opens that page. The reader is told, and the app stays.
bool OpenInquiry();

}  // namespace CommonWebRequest
