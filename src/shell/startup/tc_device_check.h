// Sends the server data about this device. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet::TcDeviceCheck {

Json::Object AddDeviceInfo(Json::Object baseParam = {});

// The link service's id of this device; empty until the reader has agreed to the terms.
std::string DeviceUid();

using Callback = std::function<void(bool success, Json::Tree data, TcHttpWebRequest::ErrorStatus error)>;
// Sends the server data about the device, if there is a registered user. Only one call runs at a time.
Task<> StartUpdate(Callback callback = nullptr);

}  // namespace Tacet::TcDeviceCheck
