// What a reply of the server says, apart from the request that asked. Safe on any thread.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet {

struct ReplyEnvelope {
    bool result = false;
    Json::Tree data;
    TcHttpWebRequest::ErrorStatus errorStatus = TcHttpWebRequest::ErrorStatus::None;
    int code = 0;
    std::string message;
};

ReplyEnvelope ReadEnvelope(std::string_view reply);

}  // namespace Tacet
