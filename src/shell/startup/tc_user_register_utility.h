// Makes this installation a user of the server. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet::TcUserRegisterUtility {

// Called after every send. A failure waits for an answer, see TcHttpWebRequest.
using Callback =
    std::function<void(bool success, Json::Tree data, const std::shared_ptr<ApiErrorInfo>& error)>;

// Does nothing where there is a user, or while another registration is under way.
Task<> StartRegister(Callback callback, Json::Object postData = {}, Json::Object getData = {});

bool IsRegistered();
void UserDelete();  // with everything that the app keeps encrypted

}  // namespace Tacet::TcUserRegisterUtility
