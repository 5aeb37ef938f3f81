// Notices from the server.
#pragma once

namespace Tacet::TcFcm {

void SetPushToken();  // prepares the device for them, at each start
std::string GetPushToken(
    bool isUpdateCache = false);  // under which the server reaches this device; it may come late

}  // namespace Tacet::TcFcm
