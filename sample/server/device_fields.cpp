#include "sample/server/device_fields.h"

void Sample::CheckDevice(Request& request) {
    for (const char* name : {"device_name", "carrier", "os_version", "timezone", "push_token",
                             "language_code", "country_code", "device_time", "device_uid"})
        request.Text(name);
    request.Number("connection_type");
}
