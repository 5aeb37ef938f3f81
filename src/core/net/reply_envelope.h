// Reads the status, the error and the data of a server's reply. Can be used on any thread.
#pragma once

#include "core/net/tc_http_web_request.h"

namespace Tacet {
ApiResponseInfo ParseReply(std::string_view reply);
}  // namespace Tacet
