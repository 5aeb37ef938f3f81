// For a call that the server may well turn down: its "no" is for the caller to tell. All other failures are
// told as those of CommonWebRequest::Api.
#pragma once

#include "shell/calls/common_web_request.h"

namespace CommonWebRequest {

struct Answer {
    Json::Tree data;                     // null without success
    std::optional<std::string> refusal;  // the server's words, which may be empty
};
Task<Answer> AskLeave(std::string path, Fields fields = {});

}  // namespace CommonWebRequest
