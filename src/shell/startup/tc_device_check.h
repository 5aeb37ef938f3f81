// What the server knows of this device. Main thread only.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet::TcDeviceCheck {

// Completes the fields of a call with those of the device.
Json::Object AddDeviceInfo(Json::Object baseParam = {});

// The device's id at the link service; empty until the terms are agreed.
std::string DeviceUid();

// Sends the record of the device, once, when there is a registered user. Only one goes out at a time.
using Callback = std::function<void(bool success, Json::Tree data, TcHttpWebRequest::ErrorStatus error)>;
Task<> StartUpdate(Callback callback = nullptr);

}  // namespace Tacet::TcDeviceCheck
