/*
 * Reads each device field of a call without keeping the values, and picks the device's name, where
 * a non-empty setting wins over the name the app sent.
 */
#include "sample/server/device_fields.h"

#include "sample/server/text_in.h"

void Sample::CheckDevice(Request& request) {
    for (const char* name : {"device_name", "carrier", "os_version", "timezone", "push_token",
                             "language_code", "country_code", "device_time", "device_uid"})
        request.Text(name);
    request.Number("connection_type");
}

std::string Sample::DeviceOf(const Request& request) {
    const std::string wanted = TextIn(request.settings, "device");
    return wanted.empty() ? TextIn(request.fields, "device_name") : wanted;
}
