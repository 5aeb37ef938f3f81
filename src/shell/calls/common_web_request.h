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

// Returns the reply's data, after updating the app's state from it; null if the call failed. Failures show a
// popup with which the reader can retry. If that leads to another scene, the call never returns. `onError`
// runs after each failed attempt, before the popup opens.
Task<Json::Tree> Api(std::string path, Fields fields = {}, bool loading = true,
                     std::function<void()> onError = {});

struct DataOrRefusal {
    Json::Tree data;                     // null without success
    std::optional<std::string> refusal;  // the server's words, which may be empty
};
// For calls that the server may refuse: the caller shows the refusal. Other failures are handled as in Api.
Task<DataOrRefusal> ApiOrRefusal(std::string path, Fields fields = {});

// For reports and work in the background: no loading panel, no popup, no second try.
Task<Json::Tree> AsynchronousAPI(std::string path, Fields fields = {}, Fields query = {});

// Tells the reader what went wrong with a call. True: send it again. If it leads to another screen, it never
// returns. `retryCount`: how often the reader has already sent this call again.
Task<bool> CheckErrorInfoAction(Tacet::ApiErrorInfo error, int retryCount);

bool OpenSupport();  // its page, in the browser; whether it has opened
// The same, then quits the app. False if the page can't be opened: the reader is told, and the app stays.
bool OpenInquiry();

}  // namespace CommonWebRequest
