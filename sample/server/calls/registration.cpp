#include "sample/server/call.h"

namespace {

using namespace Sample;

const Call registration(
    Tacet::TcAppConfig::TACET_USER_REGISTRATION_API_URL, [](Request& request) -> json::object {
        for (const char* name : {"device_name", "carrier", "os_version", "timezone", "push_token",
                                 "language_code", "country_code", "device_time", "device_uid"})
            request.Text(name);
        request.Number("connection_type");
        const User& user = request.user;  // the new one
        return {{"kmop_uid", user.id}, {"install_token", user.installToken}, {"secret_key", user.key}};
    });

}  // namespace
