/*
 * Gives a call's device name; a non-empty "device" setting replaces the call's own.
 */
#include "sample/server/http/device_fields.h"

#include "sample/server/text_in.h"

std::string Sample::DeviceOf(const Request& request) {
    const std::string wanted = TextIn(request.settings, "device");
    return wanted.empty() ? request.Text("device_name") : wanted;
}
