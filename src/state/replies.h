// Takes in what every reply of the server may carry, before the caller of the request sees it.
#pragma once

#include "core/json/json.h"

struct Reply {
    std::string_view path;  // "/api/user_api.php"
    const Json::Value& data;
    bool quiet = false;  // of a call in the background, which nobody sees
};

// False: the catalogue in the reply can't be read, and the app has to start again at its top scene.
bool TakeReply(const Reply& reply);

// Whether catalogue, configuration and user state have all come in this run: the screens rely on them.
bool HasServerState();
