// Reads the data that any reply of the server may contain, before the caller gets the reply.
#pragma once

#include "core/json/json.h"

struct Reply {
    std::string_view path;  // for example "/api/user_api.php"
    const Json::Value& data;
    bool isInBackground = false;  // the reader isn't waiting for this call
};

// Reads a reply. False if the catalogue in it is invalid: the app must then restart at its first screen.
bool ReadReply(const Reply& reply);

// True if the catalogue, the configuration and the user data have been loaded in this run. Screens need all
// of them.
bool HasServerState();
