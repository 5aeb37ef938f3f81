// What a reply of the server says. Safe on any thread.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet {
ApiResponseInfo ReadEnvelope(std::string_view reply);
}
