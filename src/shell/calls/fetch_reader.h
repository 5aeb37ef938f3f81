// The reader's own state anew: balances, purchases, plans, tickets. The server hears of the device each time.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

namespace CommonWebRequest {

Task<Json::Tree> FetchReader();         // as Api
Task<Json::Tree> FetchReaderQuietly();  // as AsynchronousAPI

}  // namespace CommonWebRequest
