// Makes calls to the sample server as the app does, but without its screens.
#pragma once

#include "core/net/tc_http_web_request.h"
#include "tests/support/server_run.h"

class ServerCalls : public ServerRun {
protected:
    using ServerRun::ServerRun;

    static Tacet::ApiResponseInfo Ask(const std::string& path, Json::Object fields = {}, int retryCount = 0) {
        return Result(Tacet::Send(Tacet::ApiRequestInfo(path, std::move(fields)), retryCount));
    }
};
