// Push notifications from the server.
#pragma once

namespace Tacet::TcFcm {

void SetPushToken();  // prepares the device for the server's notifications; call it at each start
// Returns the token with which the server reaches this device. Empty until the device has one.
// `isUpdateCache`: asks the device even if a token is in the cache.
std::string GetPushToken(bool isUpdateCache = false);

}  // namespace Tacet::TcFcm
