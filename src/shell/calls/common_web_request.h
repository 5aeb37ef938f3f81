// Server calls for all screens:
//
//     const Json::Tree data = co_await CommonWebRequest::Api(path, {{"gstory_id", id}});
//     if (!data) co_return;  // the reader has been told why
//
// A call is cancelled when the task that waits for it ends. Main thread only.
#pragma once

#include "core/net/cairn_config.h"
#include "core/net/tc_http_web_request.h"
#include "shell/calls/fields.h"
#include "shell/popups/loading_panel.h"

namespace CommonWebRequest {

// Calls the server, and returns the reply's data after updating the app's state from it; null if the call
// failed. Failures show a popup with which the reader can retry. If that leads to another scene, the call
// never returns. `loading`: show the loading panel during the call. `onError` runs each time before the popup
// opens.
Task<Json::Tree> Api(std::string path, Fields fields = {}, bool loading = true,
                     std::function<void()> onError = {});

struct DataOrRefusal {
    Json::Tree data;                     // null if the call failed
    std::optional<std::string> refusal;  // the server's message, which may be empty
};
// Calls the server, and leaves it to the caller to show a refusal. Other failures are handled as in Api.
Task<DataOrRefusal> ApiOrRefusal(std::string path, Fields fields = {});

// Calls the server in the background, for example to report something: shows no loading panel and no popup,
// and doesn't retry. Null if it failed. `query`: fields to send in the address.
Task<Json::Tree> AsynchronousAPI(std::string path, Fields fields = {}, Fields query = {});

// Tells the reader why a call failed. Returns true if the call should be sent again, and never returns if it
// leads to another screen. `retryCount`: how often the reader has already sent this call again.
Task<bool> CheckErrorInfoAction(Tacet::ApiErrorInfo error, int retryCount);

bool OpenSupport();  // opens the support page in the browser; false if that failed
// Opens the support page, then quits the app. If there is no browser, tells the reader, keeps the app open
// and returns false.
bool OpenInquiry();

}  // namespace CommonWebRequest
