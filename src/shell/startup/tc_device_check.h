// Sends the server data about this device. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet::TcDeviceCheck {

// Adds data about the device to the fields of a call.
Json::Object AddDeviceInfo(Json::Object baseParam = {});

// The device's id at the link service; empty until the reader has agreed to the terms.
std::string DeviceUid();

// Sends data about the device, if there is a registered user. Only one call runs at a time.
using Callback = std::function<void(bool success, Json::Tree data, TcHttpWebRequest::ErrorStatus error)>;
Task<> StartUpdate(Callback callback = nullptr);

}  // namespace Tacet::TcDeviceCheck
