// Takes in what every reply of the server may carry, before the caller of the request sees it.
#pragma once

#include "core/net/reply_listener.h"

// The app binds it to replyListener.
bool TakeReply(const Reply& reply);

// Whether catalogue, configuration and user state have all come in this run: the screens rely on them.
bool HasServerState();
