// Whoever keeps what the server says hears of every successful reply before its caller does.
#pragma once

#include "core/json/json.h"
#include "platform/run_state.h"

struct Reply {
    std::string_view path;  // "/api/user_api.php"
    const Json::Value& data;
    bool quiet = false;  // of a call in the background, which nobody sees
};

// False: the catalogue in the reply can't be read, and the app has to start again at its top scene.
using ReplyListener = std::function<bool(const Reply&)>;

// The app binds it when a run begins.
inline RunState<ReplyListener> replyListener{ReplyListener([](const Reply&) { return true; })};
